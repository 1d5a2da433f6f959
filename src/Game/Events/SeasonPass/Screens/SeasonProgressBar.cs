using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The player's season points on a bar, behind the season's icon.</summary>
public sealed class SeasonProgressBar : Component
{
    private const float IconSize = 128;

    /// <summary>Points that are claimed fly here, and count as they land.</summary>
    public bool ReceivesPoints;

    [Inject]
    private ISeasonsManager m_SeasonsManager = null!;

    private TierProgressBar m_ProgressBar = null!;
    private SeasonsSpriteSelector m_Icon = null!;
    private ParticlesRewardReceiver? m_Receiver;

    public event Action? OnBarFull
    {
        add => m_ProgressBar.OnBarFull += value;
        remove => m_ProgressBar.OnBarFull -= value;
    }

    public bool IsFull => m_ProgressBar.IsFull;

    protected override void Build(Builder b)
    {
        b.Use(out m_ProgressBar).Piece(out m_Icon, size: new(IconSize), pin: Align.Left);
        m_ProgressBar.Rect.Fill(new Edges(IconSize * 0.7f, 0, 26, 0));
    }

    protected override void OnEnable()
    {
        m_SeasonsManager.OnStarsTierClaimed.Listen(WhileOn, m_ProgressBar.TierUp);
        if (ReceivesPoints)
            Receive(m_SeasonsManager.SeasonVisualConfig.IconFlight);
    }

    public void Init() => InitWithPoints(m_SeasonsManager.PlayerSeasonPoints);

    public void InitWithPoints(int points) =>
        m_ProgressBar.Init(
            m_SeasonsManager.CurrentReachedTier,
            m_SeasonsManager.MaxRewardTier,
            Math.Min(points, m_SeasonsManager.PlayerSeasonPoints),
            m_SeasonsManager.GetSeasonPointsForTier
        );

    public void SetPlayerPoints() => m_ProgressBar.SetCurrentAmount(m_SeasonsManager.PlayerSeasonPoints);

    /// <summary>Each skin's points look different, so a new season needs a new receiver.</summary>
    private void Receive(Flight flight)
    {
        if (m_Receiver?.Flight == flight)
            return;
        m_Receiver?.Destroy();
        var template = new Template<ParticlesRewardReceiver>(receiver =>
        {
            receiver.Type = ERewardConfigType.SeasonPoints;
            receiver.Flight = flight;
            receiver.Target = m_Icon;
            // Without a rectangle of its own, the canvas in it would take itself for a whole screen.
            receiver.Rect.Fill();
        });
        m_Receiver = Create(template, this);
        m_Receiver.OnIndividualParticleDone += OnPointsLanded;
    }

    private void OnPointsLanded(int points)
    {
        m_ProgressBar.AddAmount(points, m_SeasonsManager.CurrentReachedTier, m_SeasonsManager.PlayerSeasonPoints);
        if (!m_Icon.IsTweening)
            m_Icon.PunchScale(new(0.15f), 0.18f, 1);
    }
}
