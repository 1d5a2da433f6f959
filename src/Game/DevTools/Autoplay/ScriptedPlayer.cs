using Tumbrix.Battle;
using Tumbrix.Progression;

namespace Tumbrix.DevTools;

/// <summary>Whatever he does with his finger, he sends each champion that is ready.</summary>
public enum PlayStyle
{
    /// <summary>Takes the best lane, turns on who slips past, and aims his ultimates.</summary>
    Steering,

    /// <summary>Wags the finger from side to side without looking.</summary>
    Sweeping,

    /// <summary>Finds the best lane when a chunk begins, and stays there.</summary>
    Holding,

    /// <summary>Fires straight ahead, whatever there is.</summary>
    Pressing,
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

    /// <summary>Enemies near each other that one lane holds up, for each toy that a shot becomes there.</summary>
    private const int MetByAToy = 8;

    /// <summary>Metres ahead at which he puts up a gate of his own.</summary>
    private const float OwnGate = 6;
    private const int Lanes = 21;

    /// <summary>So many own toys within so many metres of a lane halve what more of them are worth there.</summary>
    private const float Enough = 80;
    private const float HalfLane = 2;
    private static readonly Vector2 s_Rest = new(540, 600);

    /// <summary>Enemies that are worth an ultimate.</summary>
    private const int Wave = 60;

    public PlayStyle Style;

    /// <summary>He spends one in each level, for as long as he owns any.</summary>
    public bool UsesPowerUps;

    [Inject]
    private PowerUpsManager m_PowerUps = null!;

    [Inject]
    private RoundManager m_Rounds = null!;

    [Inject]
    private GameEventsDispatcher m_Events = null!;

    [Inject]
    private LevelManager m_Levels = null!;

    private Routine? m_Play;
    private Vector2 m_Finger;
    private float m_Goal;
    private bool m_IsAiming;

    /// <summary>He has looked at the fight again, and knows what each lane is worth.</summary>
    public event Action<FightView, LaneChoice>? Looked;

    public int SpentPowerUps { get; private set; }

    private int OwnedPowerUps => m_PowerUps.PowerUps.Sum(powerUp => m_PowerUps.GetPowerUpAmount(powerUp.Type));

    private Cannon Cannon => m_Levels.CurrentLevel!.PlayerController.Cannon;

    protected override void OnCreate()
    {
        m_Events.onStartChunk.Listen(this, Begin);
        m_Events.onGameSubPhaseChanged.Listen(this, OnSubPhaseChanged);
        if (m_Levels.CurrentLevel?.CurrentChunk is { } chunk)
            Begin(chunk);
    }

    protected override void OnDestroy() => Lift();

    private void Begin(LevelChunk chunk)
    {
        m_Play?.Stop();
        m_Play = Run(Play(chunk.LDChunk!));
    }

    private void OnSubPhaseChanged(GameSubPhase phase)
    {
        m_IsAiming = phase == GameSubPhase.ULTIMATE;
        if (phase is not (GameSubPhase.NONE or GameSubPhase.ROUND_TRANSITION or GameSubPhase.ROUND_CELEBRATION))
            return;
        m_Play?.Stop();
        Lift();
    }

    private IEnumerator<Wait> Play(LevelDesignChunk chunk)
    {
        Lift();
        yield return Wait.Seconds(Reaction);
        if (UsesPowerUps)
            SpendPowerUp();
        var view = new FightView();
        view.Look(chunk);
        float seen = m_Goal = Style == PlayStyle.Pressing ? 0 : BestLane(view).Lane;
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
            if (Style == PlayStyle.Steering)
                m_Goal = seen;
            var choice = AgainstThreat(view) ?? BestLane(view);
            Looked?.Invoke(view, choice);
            seen = choice.Lane;
            if (Cannon.ShootFever.IsFeverFull)
                yield return Wait.For(SendChampion());
            else if (
                Style == PlayStyle.Steering
                && view.Enemies.Count >= Wave
                && Scenes.All(new List<ChampionUltimateBar>()).Find(bar => bar.CanTriggerUltimate) is { } bar
            )
                yield return Wait.For(Strike(bar, chunk, UltimateTarget(view)));
        }
    }

    private void SpendPowerUp()
    {
        int owned = OwnedPowerUps;
        foreach (var powerUp in m_PowerUps.PowerUps)
            m_PowerUps.UseOwnedPowerUp(powerUp.Type, EGameLocation.gameplay);
        SpentPowerUps += owned - OwnedPowerUps;
    }

    // Where to stand

    /// <summary>Between lanes that are worth the same he takes the one that leads to a tower, and he doesn't run about for nothing.</summary>
    private LaneChoice BestLane(FightView view) =>
        Choose(lane =>
        {
            var (toys, x) = view.Follow(lane, LastGate);
            float offTarget = view.Targets.Count == 0 ? 0 : view.Targets.Min(target => MathF.Abs(target.X - x));
            float full = Style == PlayStyle.Steering && !view.HasHoard ? 1 + view.Own.Count(own => MathF.Abs(own.X - x) < HalfLane) / Enough : 1;
            return toys
                * MathF.Max(1 - (view is { HasHoard: true, IsHoardSought: false } ? 0.3f : 0.02f) * offTarget, 0)
                * (1 - 0.01f * MathF.Abs(lane - m_Goal))
                / full;
        });

    /// <summary>The strongest stream that meets the nearest enemy whom the own toys won't stop.</summary>
    private static LaneChoice? AgainstThreat(FightView view)
    {
        foreach (var enemy in view.Enemies.Where(enemy => enemy.Y < Danger).OrderBy(enemy => enemy.Y))
        {
            int meeting = view.Own.Count(own => own.Y < enemy.Y && MathF.Abs(own.X - enemy.X) < 1);
            int coming = view.Enemies.Count(other => MathF.Abs(other.Y - enemy.Y) < 2 && MathF.Abs(other.X - enemy.X) < 1);
            if (meeting > coming)
                continue;
            var choice = Choose(lane =>
            {
                var (toys, x) = view.Follow(lane, enemy.Y - 1);
                float width = MathF.Min(0.5f + 0.5f * MathF.Sqrt(toys), 3),
                    miss = MathF.Abs(x - enemy.X) / width;
                return toys * MathF.Exp(-miss * miss);
            });
            // Single toys stop no wave: then his crowd is better fed where a gate is.
            if (view.Follow(choice.Lane, enemy.Y - 1).Toys * MetByAToy >= coming)
                return choice;
        }
        return null;
    }

    /// <summary>A gate goes into the own stream; all else on to the head of the wave.</summary>
    private Vector2 UltimateTarget(FightView view)
    {
        var ultimate = m_Rounds.CurrentRound!.UltimatesConfiguration.AllyUltimateParameters!.UltimatePrefabLink.Load()!.Sample;
        if (ultimate.Node.Below<SummonGateUltimate>(inactive: true) is not null)
            return new(m_Goal, OwnGate);
        return view.Enemies.OrderBy(enemy => enemy.Y).Take(Wave).Aggregate(Vector2.Add) / Wave;
    }

    private static LaneChoice Choose(Func<float, float> worth) =>
        new(Enumerable.Range(0, Lanes).Select(i => Rail * (2f * i / (Lanes - 1) - 1)).MaxBy(worth), worth);

    // The finger

    private IEnumerator<Wait> SendChampion()
    {
        Lift();
        yield return Wait.Seconds(0.1f);
        Press();
    }

    /// <summary>Pulls the ultimate out of its button, and lets go over the place. Time crawls meanwhile.</summary>
    private IEnumerator<Wait> Strike(ChampionUltimateBar bar, LevelDesignChunk chunk, Vector2 place)
    {
        Lift();
        yield return Wait.Seconds(0.1f, Clock.Real);
        Input.Script(TouchPhase.Began, Input.ToCanvas(new(bar.Rect.Center.X, bar.Rect.Center.Y)));
        do
        {
            for (double until = Time.RealNow + 2 * Reaction; Time.RealNow < until; )
            {
                yield return Wait.Frame;
                var aim = Camera.Main!.ToScreen(chunk.ToWorld(new(place.X, 0, place.Y)));
                // For a lane the width of the screen stands for that of the road.
                if (Scenes.All(new List<MechUltimateBattlefieldSelector>()).Count > 0)
                    aim.X = Screen.Width * (0.5f + place.X / (2 * Arena.HalfWidth));
                Input.Script(TouchPhase.Moved, Input.ToCanvas(new(aim.X, aim.Y)));
            }
            Lift();
            yield return Wait.Seconds(2 * Reaction, Clock.Real);
            Press();
        } while (m_IsAiming);
    }

    private void Press()
    {
        m_Finger = s_Rest;
        Input.Script(TouchPhase.Began, m_Finger);
    }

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
