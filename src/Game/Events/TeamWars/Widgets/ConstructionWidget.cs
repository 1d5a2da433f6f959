using Tumbrix.Core;
using Tumbrix.Meta;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Over the building site during a duel: bricks fill a tank, and each full tank is a move.</summary>
public sealed class ConstructionWidget : Component
{
    private const int FuelParticles = 6;
    private const float SecondsToReadCounter = 0.5f,
        CatchUp = 6;

    [Inject]
    private MobWarsManager m_War = null!;

    [Inject]
    private MetaManager m_Meta = null!;

    private MobWarsProgressBar m_Bar = null!;
    private FillBar m_Fuel = null!;
    private Image m_Bolt = null!;
    private Text m_MoveCounter = null!;
    private TargetedParticleSpawner m_Emitter = null!;

    /// <summary>Moves, and a part of the next one, that the tank has shown; those that have flown to the counter.</summary>
    private float m_Shown;
    private int m_Landed,
        m_InTheAir;

    private MobWarsDuelsManager Duels => m_War.DuelsManager;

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
        // What a site that was left has brought is there from the start.
        m_Shown = Duels.MovesOfSite;
        m_Landed = (int)m_Shown;
        m_Fuel.Show(m_Shown - m_Landed, Duels.IsDueling ? "" : Localization.GetTranslation("MobWars_Duel_TimeOut"));
        m_MoveCounter.Value = m_Landed > 0 ? $"x{m_Landed}" : "";
        m_Meta.ConstructionController?.SetExtraRoutine(OnSequenceFinished);
    }

    /// <summary>A race's widget keeps the place at the top.</summary>
    protected override void OnStart() =>
        Rect.Anchored = new(
            0,
            -Parent!.Children.Where(other => other != Node && other.Active).Sum(other => other.Rect.Height * other.Scale.Y + FeatureFrame.Gap)
        );

    // The screen may be opened again, and gets a new one then.
    protected override void OnDisable() => Destroy();

    /// <summary>Bricks count at once, and in the city all in one frame: the tank catches up, and fills as often as it was filled.</summary>
    protected override void OnUpdate()
    {
        float behind = Duels.MovesOfSite - m_Shown;
        if (behind <= 0)
            return;
        int full = (int)m_Shown;
        m_Shown = behind < 0.002f ? Duels.MovesOfSite : m_Shown + behind * MathF.Min(1, CatchUp * Time.Delta);
        m_Fuel.Fraction = m_Shown - (int)m_Shown;
        for (; full < (int)m_Shown; full++)
        {
            m_InTheAir++;
            m_Emitter.EmitParticleAtPositionToTarget(m_Fuel.Rect.Center, m_Bolt.Rect.Center, FuelParticles, onAllParticlesDead: OnFuelLanded);
        }
    }

    private void OnFuelLanded()
    {
        m_InTheAir--;
        m_MoveCounter.Value = $"x{++m_Landed}";
    }

    private IEnumerator<Wait> OnSequenceFinished()
    {
        bool hasMoves = Duels.MovesOfSite >= 1;
        if (hasMoves)
        {
            // The last brick lands just before this, and the player has yet to see what it earned him.
            yield return Wait.Until(() => !Alive || m_Shown >= Duels.MovesOfSite && m_InTheAir == 0);
            yield return Wait.Seconds(SecondsToReadCounter);
        }
        Duels.FinishSite();
        if (!Alive || !hasMoves)
            yield break;
        m_MoveCounter.Value = "";
        m_Bar.ShowPointsNotification();
        yield return Wait.Until(() => !m_Bar.IsNotificationActive);
    }
}
