using Tumbrix.Battle;

namespace Tumbrix.DevTools;

public enum PlayStyle
{
    /// <summary>Takes the best lane, turns on who slips past, and sends what is charged.</summary>
    Steering,

    /// <summary>Wags the finger from side to side without looking.</summary>
    Sweeping,

    /// <summary>Finds the best lane when a chunk begins, and stays there.</summary>
    Holding,
}

/// <summary>Plays every fight for as long as it lives, by the finger as a player does, and a quarter of a second late.</summary>
public sealed class ScriptedPlayer : Component
{
    public const float Reaction = 0.25f;

    /// <summary>Metres that the cannon goes to each side, and that it follows a finger for each point of the canvas.</summary>
    private const float Rail = 4.3f,
        MetresPerPoint = 0.01814f;

    /// <summary>Metres a second at which the finger drags the cannon.</summary>
    private const float HandSpeed = 22;
    private const float SweepSeconds = 3;

    /// <summary>Metres ahead: no gate counts beyond the first, and an enemy with nobody in his way is a threat from the second.</summary>
    private const float LastGate = 26,
        Danger = 19;
    private const int Lanes = 21;
    private static readonly Vector2 s_Rest = new(540, 600);

    public PlayStyle Style;

    [Inject]
    private GameEventsDispatcher m_Events = null!;

    [Inject]
    private LevelManager m_Levels = null!;

    private Routine? m_Play;
    private Vector2 m_Finger;
    private float m_Goal;

    /// <summary>He has looked at the fight again.</summary>
    public event Action<FightView>? Looked;

    private Cannon Cannon => m_Levels.CurrentLevel!.PlayerController.Cannon;

    protected override void OnCreate()
    {
        m_Events.onStartChunk += Begin;
        m_Events.onGameSubPhaseChanged += OnSubPhaseChanged;
        if (m_Levels.CurrentLevel?.CurrentChunk is { } chunk)
            Begin(chunk);
    }

    protected override void OnDestroy()
    {
        m_Events.onStartChunk -= Begin;
        m_Events.onGameSubPhaseChanged -= OnSubPhaseChanged;
        Lift();
    }

    private void Begin(LevelChunk chunk)
    {
        m_Play?.Stop();
        m_Play = Run(Play(chunk.LDChunk!));
    }

    private void OnSubPhaseChanged(GameSubPhase phase)
    {
        if (phase is not (GameSubPhase.NONE or GameSubPhase.ROUND_TRANSITION or GameSubPhase.ROUND_CELEBRATION))
            return;
        m_Play?.Stop();
        Lift();
    }

    private IEnumerator<Wait> Play(LevelDesignChunk chunk)
    {
        Lift();
        yield return Wait.Seconds(Reaction);
        var view = new FightView();
        view.Look(chunk);
        float seen = m_Goal = BestLane(view);
        Press();
        for (float time = 0, nextLook = 0; ; time += Time.Delta)
        {
            yield return Wait.Frame;
            if (Style == PlayStyle.Sweeping)
                m_Goal = Rail * MathF.Sin(2 * MathF.PI * time / SweepSeconds);
            Drag();
            if (time < nextLook)
                continue;

            nextLook += Reaction;
            view.Look(chunk);
            Looked?.Invoke(view);
            if (Style != PlayStyle.Steering)
                continue;
            m_Goal = seen;
            seen = AgainstThreat(view) ?? BestLane(view);
            if (Cannon.ShootFever.IsFeverFull)
                yield return Wait.For(SendChampion());
        }
    }

    // Where to stand

    /// <summary>Of two that are worth the same, the one that leads to a tower; and he doesn't run about for nothing.</summary>
    private float BestLane(FightView view) =>
        AllLanes()
            .MaxBy(lane =>
            {
                var (toys, x) = view.Follow(lane, LastGate);
                float offTarget = view.Targets.Count == 0 ? 0 : view.Targets.Min(target => MathF.Abs(target.X - x));
                return toys * (1 - 0.02f * offTarget) * (1 - 0.01f * MathF.Abs(lane - m_Goal));
            });

    /// <summary>The strongest stream that meets the nearest enemy whom the own toys won't stop.</summary>
    private float? AgainstThreat(FightView view)
    {
        foreach (var enemy in view.Enemies.Where(enemy => enemy.Y < Danger).OrderBy(enemy => enemy.Y))
        {
            int meeting = view.Own.Count(own => own.Y < enemy.Y && MathF.Abs(own.X - enemy.X) < 1);
            int coming = view.Enemies.Count(other => MathF.Abs(other.Y - enemy.Y) < 2 && MathF.Abs(other.X - enemy.X) < 1);
            if (meeting > coming)
                continue;
            return AllLanes()
                .MaxBy(lane =>
                {
                    var (toys, x) = view.Follow(lane, enemy.Y - 1);
                    float width = MathF.Min(0.5f + 0.25f * MathF.Sqrt(toys), 2),
                        miss = MathF.Abs(x - enemy.X) / width;
                    return toys * MathF.Exp(-miss * miss);
                });
        }
        return null;
    }

    private static IEnumerable<float> AllLanes() => Enumerable.Range(0, Lanes).Select(i => Rail * (2f * i / (Lanes - 1) - 1));

    // The finger

    private IEnumerator<Wait> SendChampion()
    {
        Lift();
        yield return Wait.Seconds(0.1f);
        Press();
    }

    private void Press() => Input.Script(TouchPhase.Began, m_Finger = s_Rest);

    private void Drag()
    {
        float most = HandSpeed * Time.Delta,
            way = Math.Clamp((m_Goal - Cannon.MovingElement.LocalPosition.X) / 2, -most, most);
        m_Finger.X += way / MetresPerPoint;
        Input.Script(TouchPhase.Moved, m_Finger);
    }

    private static void Lift()
    {
        if (Input.Pointer.Held)
            Input.Script(TouchPhase.Ended, default);
    }
}
