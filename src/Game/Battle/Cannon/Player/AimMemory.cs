using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>What the player did with his cannon lately. After a defeat it tells what he can do better in the next try.</summary>
public sealed class AimMemory : Component
{
    /// <summary>Seconds between two looks, and how many of them count for what he did at the end.</summary>
    private const float Interval = 0.25f;
    private const int Looks = 32;

    /// <summary>Metres ahead in which a bumper takes the bare stream.</summary>
    private const float BareStream = 8;

    /// <summary>Metres beside his aim: so far his stream still meets a gate, and half of it a bumper; farther off nobody stops the enemy.</summary>
    private const float StreamMargin = 0.4f,
        HalfStream = 0.2f,
        Guarded = 2.5f;

    /// <summary>Fewer of his own toys than one for so many enemies are no crowd.</summary>
    private const int Outnumbered = 3;

    [Inject]
    private GameEventsDispatcher m_Events = null!;

    private readonly Queue<Look> m_Looks = new(Looks);
    private readonly List<Obstacle> m_Obstacles = [];
    private readonly List<Gate> m_Gates = [];
    private double m_NextLook;

    /// <summary>In the whole fight, and those of them at which he used the largest number. At its end he has to stand where the enemy comes.</summary>
    private int m_AllLooks,
        m_LooksAtLargest;

    /// <summary>The main one.</summary>
    public Cannon? Cannon { get; set; }

    public PlayerAlarm? Alarm { get; set; }

    /// <summary>The key of what he can do better, beginning with what costs most. None if he did all of it.</summary>
    /// <param name="breach">Where the enemy came, in metres from the middle of the road; none if he came everywhere.</param>
    public string Advise(float? breach) =>
        Often(look => look.IsBlocked) ? "Advice_Bumper"
        : Often(look => !look.IsFiring) ? "Advice_Fire"
        : m_Looks.TakeLast(1).Any(look => look.IsAwayFrom(breach)) ? (Often(look => look.IsAwayFrom(breach)) ? "Advice_Turn" : "Advice_Sign")
        : Often(look => look.IsChampionReady) ? "Tip_Champion"
        : m_LooksAtLargest * 4 < m_AllLooks
        && GameController.GetUnitCount(0) * Outnumbered < GameController.GetUnitCount(1) + GameController.GetUnitCount(2)
            ? "Advice_Gate"
        : "";

    protected override void OnCreate() => m_Events.onStartChunk.Listen(this, chunk =>
        {
            m_AllLooks = m_LooksAtLargest = 0;
            m_Looks.Clear();
            m_Obstacles.Clear();
            m_Gates.Clear();
            chunk.LDChunk!.AllBelow(m_Obstacles);
            chunk.LDChunk!.AllBelow(m_Gates);
            m_Obstacles.RemoveAll(obstacle => obstacle.Radius <= 0);
        });

    protected override void OnUpdate()
    {
        if (Cannon is null || Time.Now < m_NextLook)
            return;
        m_NextLook = Time.Now + Interval;
        if (m_Looks.Count == Looks)
            m_Looks.Dequeue();
        float place = ToLocal(Cannon.MovingElement.Position).X;
        foreach (var obstacle in m_Obstacles)
            obstacle.SecondsInAim = IsInAim(obstacle, place) ? obstacle.SecondsInAim + Interval : 0;
        if (GameController.Enabled)
            (m_AllLooks, m_LooksAtLargest) = (m_AllLooks + 1, m_LooksAtLargest + (UsesLargest(place) ? 1 : 0));
        m_Looks.Enqueue(new(place, Cannon.Shooter.IsFiring, IsBlocked(), Cannon.ShootFever.IsFeverFull, Alarm?.GlowsAt(place) ?? false));
    }

    private bool IsBlocked()
    {
        foreach (var obstacle in m_Obstacles)
            if (obstacle.TakesStream && ToLocal(obstacle.Position).Z is > 0 and < BareStream)
                return true;
        return false;
    }

    private bool IsInAim(Obstacle obstacle, float place) => MathF.Abs(ToLocal(obstacle.Position).X - place) < obstacle.Radius + HalfStream;

    /// <summary>He aims at it, or his toys come through: a portal may have brought them there from the other side.</summary>
    private bool UsesLargest(float place)
    {
        int largest = 0;
        foreach (var gate in m_Gates)
            largest = gate.IsActive ? Math.Max(largest, gate.CurrentMultiplier) : largest;
        foreach (var gate in m_Gates)
            if (
                gate.IsActive
                && gate.CurrentMultiplier == largest
                && (Time.Now - gate.LastPassed < Interval || MathF.Abs(ToLocal(gate.Position).X - place) < gate.Width / 2 + StreamMargin)
            )
                return true;
        return false;
    }

    private bool Often(Func<Look, bool> holds) => 2 * m_Looks.Count(holds) > m_Looks.Count;

    private readonly record struct Look(float Place, bool IsFiring, bool IsBlocked, bool IsChampionReady, bool IsInDanger)
    {
        /// <summary>Who fires where the road glows red, too, has not aimed elsewhere.</summary>
        public bool IsAwayFrom(float? breach) => !IsInDanger && breach is { } place && MathF.Abs(Place - place) > Guarded;
    }
}
