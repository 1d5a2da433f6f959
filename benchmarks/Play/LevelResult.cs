using Tumbrix.Battle;
using Tumbrix.DevTools;

namespace Tumbrix.Bench.Play;

/// <summary>How one level went. Its number is the one that the player reads; its seconds go from the first sight of the arena to the result.</summary>
public sealed record LevelResult(PlayStyle Style, int Seed, int Number, GameMode Mode, float Waves)
{
    public bool IsWon { get; set; }
    public float Seconds { get; set; }

    /// <summary>The share of its towers' life that was taken.</summary>
    public float Broken { get; set; }
    public int Bricks { get; set; }
    public int Coins { get; set; }
    public int Ultimates { get; set; }
    public string Ultimate { get; set; } = "";
    public int PowerUps { get; set; }

    /// <summary>Opened before it.</summary>
    public int Packs { get; set; }
    public string Cards { get; set; } = "";
    public List<FightResult> Fights { get; init; } = [];

    public int OwnPeak => Fights.Max(fight => fight.OwnPeak);

    public override string ToString() =>
        $"{Style, -8} seed {Seed} level {Number, 2} x{Waves:0.0#} {(IsWon ? "won " : "LOST")} {Seconds, 3:0} s {100 * Broken, 3:0} % {Bricks, 4} bricks {Coins, 4} coins  "
        + $"{string.Join(" | ", Fights)}  ({Cards}){(Ultimates > 0 ? $" aimed {Ultimates}" : "")}";
}

/// <summary>One chunk with all its rounds, as the player saw it four times a second.</summary>
public sealed record FightResult(string Chunk)
{
    private const int FrontLineAlive = 15,
        FrontLineInContact = 5;

    /// <summary>Seconds that a fight may need to begin, and that a new lane must stay the best one.</summary>
    private const float Opening = 5,
        Stay = 1;

    /// <summary>Looks in which no tower is hit and no front moves so many metres, until a fight counts as standing.</summary>
    private const int Lull = 8;
    private const float Step = 2;

    /// <summary>Metres to a lane that a player calls another one.</summary>
    private const float OtherLane = 2;

    private readonly Queue<(Vector3 Front, int TowerLife)> m_Lately = [];
    private float? m_Lane;
    private float m_Loss;
    private int m_LooksIdle,
        m_LooksElsewhere;

    public bool IsWon { get; set; }
    public List<int> Enemies { get; init; } = [];
    public int LooksWithFrontLine { get; set; }
    public int OwnPeak { get; set; }

    /// <summary>Looks at a fight that stands, and the most of them in a row.</summary>
    public int IdleLooks { get; set; }
    public int LongestIdle { get; set; }

    /// <summary>How often the best lane became another one, and what share of the stream who stays loses each time, added up.</summary>
    public int Decisions { get; set; }
    public float Losses { get; set; }

    public float IdleShare => IdleLooks / MathF.Max(Enemies.Count - Opening / ScriptedPlayer.Reaction, 1);
    public float Standstill => LongestIdle * ScriptedPlayer.Reaction;
    public float Seconds => Enemies.Count * ScriptedPlayer.Reaction;
    public int EnemyMedian => Enemies.Order().ElementAtOrDefault(Enemies.Count / 2);
    public int EnemyPeak => Enemies.DefaultIfEmpty().Max();

    public void Note(FightView view, LaneChoice choice)
    {
        NoteIdleness(view);
        NoteLane(choice);
        Enemies.Add(view.Enemies.Count);
        OwnPeak = Math.Max(OwnPeak, view.Own.Count);
        if (view.Enemies.Count >= FrontLineAlive && view.EnemiesInContact >= FrontLineInContact)
            LooksWithFrontLine++;
    }

    private void NoteIdleness(FightView view)
    {
        m_Lately.Enqueue((view.Front, view.TowerLife));
        if (m_Lately.Count <= Lull)
            return;
        var (front, towerLife) = m_Lately.Dequeue();
        var moved = Vector3.Abs(view.Front - front);
        bool isIdle = Seconds >= Opening && view.TowerLife == towerLife && MathF.Max(moved.X, MathF.Max(moved.Y, moved.Z)) < Step;
        m_LooksIdle = isIdle ? m_LooksIdle + 1 : 0;
        IdleLooks += isIdle ? 1 : 0;
        LongestIdle = Math.Max(LongestIdle, m_LooksIdle);
    }

    private void NoteLane(LaneChoice choice)
    {
        m_Lane ??= choice.Lane;
        if (MathF.Abs(choice.Lane - m_Lane.Value) <= OtherLane)
        {
            m_LooksElsewhere = 0;
            m_Loss = 0;
            return;
        }
        m_Loss += choice.Loss(m_Lane.Value);
        if (++m_LooksElsewhere * ScriptedPlayer.Reaction < Stay)
            return;
        Decisions++;
        Losses += m_Loss / m_LooksElsewhere;
        m_Lane = choice.Lane;
        m_LooksElsewhere = 0;
        m_Loss = 0;
    }

    public override string ToString() =>
        $"{Chunk} {Seconds:0} s, own {OwnPeak}, red {EnemyMedian}/{EnemyPeak}, front {100 * LooksWithFrontLine / Math.Max(Enemies.Count, 1)} %, "
        + $"idle {100 * IdleShare:0} % ({Standstill:0} s), {Decisions} decisions";
}
