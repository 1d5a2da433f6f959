using Tumbrix.Core;
using Tumbrix.Meta;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Over the building site during a duel: bricks fill a tank, and each full tank is a move.</summary>
public sealed class ConstructionWidget : Component
{
    private const int FuelParticles = 6;
    private const float SecondsToReadCounter = 0.5f;

    [Inject]
    private MobWarsManager m_War = null!;

    [Inject]
    private MetaManager m_Meta = null!;

    private MobWarsProgressBar m_Bar = null!;
    private FillBar m_Fuel = null!;
    private Image m_Bolt = null!;
    private Text m_MoveCounter = null!;
    private TargetedParticleSpawner m_Emitter = null!;
    private int m_Resources,
        m_MovesInTheAir;

    private MobWarsDuelsManager Duels => m_War.DuelsManager;
    private int Moves => Duels.DuelData.CurrentMoves;

    protected override void Build(Builder b) =>
        b.Size(580, 176)
            .Pin(Align.Top)
            .Panel("plate")
            .Piece(out m_Bar, at: new(0, -4), pin: Align.Top)
            .FillBar(out m_Fuel, "sun", size: new(342, 36), at: new(0, 28), pin: Align.Bottom)
            .Image("icons/brick", size: new(60), at: new(44, 16), pin: Align.BottomLeft)
            .Image(out m_Bolt, "icons/bolt", size: new(56), at: new(-62, 18), pin: Align.BottomRight)
            .Text(out m_MoveCounter, "amount", size: new(60, 50), at: new(-12, 20), pin: Align.BottomRight)
            .Use(out m_Emitter, new Template<TargetedParticleSpawner>(x => x.Flight = Content.Get<Flight>("ui/flights/duel-fuel")!));

    protected override void OnEnable()
    {
        m_Bar.InitDueling();
        m_Fuel.Show(0, Duels.IsDueling ? "" : Localization.GetTranslation("MobWars_Duel_TimeOut"));
        SetCounter();
        m_Meta.OnResourcesSpent += OnResourcesSpent;
    }

    /// <summary>A race's widget keeps the place at the top.</summary>
    protected override void OnStart() =>
        Rect.Anchored = new(
            0,
            -Parent!.Children.Where(other => other != Node && other.Active).Sum(other => other.Rect.Height * other.Scale.Y + FeatureFrame.Gap)
        );

    protected override void OnDisable()
    {
        m_Meta.OnResourcesSpent -= OnResourcesSpent;
        // The screen may be opened again, and gets a new one then.
        Destroy();
    }

    private void OnResourcesSpent(int resources)
    {
        if (!Duels.IsDueling)
            return;
        m_Resources += resources;
        int needed = Math.Max(1, m_War.Settings.GetResourcesByMove(Moves));
        m_Fuel.Fraction = MathF.Min(1, (float)m_Resources / needed);
        if (m_Resources < needed)
            return;
        m_Resources -= needed;
        Duels.AddMove();
        m_MovesInTheAir++;
        m_Emitter.EmitParticleAtPositionToTarget(m_Fuel.Rect.Center, m_Bolt.Rect.Center, FuelParticles, onAllParticlesDead: OnFuelLanded);
        m_Meta.ConstructionController?.SetExtraRoutine(OnSequenceFinished);
    }

    private void OnFuelLanded()
    {
        m_MovesInTheAir--;
        SetCounter();
    }

    private void SetCounter() => m_MoveCounter.Value = Moves > 0 ? $"x{Moves}" : "";

    private IEnumerator<Wait> OnSequenceFinished()
    {
        // In the city the last brick lands just before this, and the player has yet to see what it earned him.
        if (m_MovesInTheAir > 0)
        {
            yield return Wait.Until(() => m_MovesInTheAir == 0);
            yield return Wait.Seconds(SecondsToReadCounter);
        }
        if (!Alive || !Duels.IsDueling)
            yield break;
        Duels.NotifyPlayerMoves();
        SetCounter();
        m_Bar.ShowPointsNotification();
        yield return Wait.Until(() => !m_Bar.IsNotificationActive);
    }
}
