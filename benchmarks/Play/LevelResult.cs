using Tumbrix.Battle;
using Tumbrix.DevTools;

namespace Tumbrix.Bench.Play;

/// <summary>How one level went. Its number is the one that the player reads; its seconds go from the first sight of the arena to the result.</summary>
public sealed record LevelResult(PlayStyle Style, int Seed, int Number, GameMode Mode, float Waves)
{
    public bool IsWon { get; set; }
    public float Seconds { get; set; }

    /// <summary>The share of its towers' life that was taken; each chunk counts the same.</summary>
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

    /// <summary>Without the ways between its chunks.</summary>
    public float FightSeconds => Fights.Sum(fight => fight.Seconds);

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

    /// <summary>A fight stands once it is that long since a front moved so many metres, or the towers lost this share of their life.</summary>
    private const int Lull = 8;
    private const float Step = 2,
        Scratch = 0.01f;

    /// <summary>Metres to a lane that a player calls another one, and the share of his stream for which he goes there.</summary>
    private const float OtherLane = 2,
        WorthGoing = 0.25f;

    private (Vector3 Front, float Towers) m_LastChange;
    private float? m_Lane;
    private float m_Loss;
    private int m_LooksUnchanged,
        m_LooksElsewhere;

    public bool IsWon { get; set; }
    public List<int> Enemies { get; init; } = [];
    public int LooksWithFrontLine { get; set; }
    public int OwnPeak { get; set; }

    public float Broken { get; set; }

    /// <summary>Champions at the same time, and the life that towers lost to them and altogether.</summary>
    public int ChampionsPeak { get; set; }
    public float TakenByChampions { get; set; }
    public float Taken { get; set; }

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
        ChampionsPeak = Math.Max(ChampionsPeak, view.Champions);
        Broken = 1 - view.Towers;
        Taken = Broken * view.TowersLife;
        if (view.Enemies.Count >= FrontLineAlive && view.EnemiesInContact >= FrontLineInContact)
            LooksWithFrontLine++;
    }

    private void NoteIdleness(FightView view)
    {
        var moved = Vector3.Abs(view.Front - m_LastChange.Front);
        bool isChange = MathF.Max(moved.X, MathF.Max(moved.Y, moved.Z)) >= Step || MathF.Abs(view.Towers - m_LastChange.Towers) >= Scratch;
        if (isChange || Seconds < Opening)
        {
            m_LastChange = (view.Front, view.Towers);
            m_LooksUnchanged = 0;
        }
        else if (++m_LooksUnchanged > Lull)
        {
            // Who notices that it stands has waited all that time.
            IdleLooks += m_LooksUnchanged == Lull + 1 ? m_LooksUnchanged : 1;
            LongestIdle = Math.Max(LongestIdle, m_LooksUnchanged);
        }
    }

    private void NoteLane(LaneChoice choice)
    {
        m_Lane ??= choice.Lane;
        float loss = choice.Loss(m_Lane.Value);
        if (MathF.Abs(choice.Lane - m_Lane.Value) <= OtherLane || loss < WorthGoing)
        {
            m_LooksElsewhere = 0;
            m_Loss = 0;
            return;
        }
        m_Loss += loss;
        if (++m_LooksElsewhere * ScriptedPlayer.Reaction < Stay)
            return;
        Decisions++;
        Losses += m_Loss / m_LooksElsewhere;
        m_Lane = choice.Lane;
        m_LooksElsewhere = 0;
        m_Loss = 0;
    }

    public override string ToString() =>
        $"{Chunk} {Seconds:0} s, own {OwnPeak}, red {EnemyMedian}/{EnemyPeak}, front {100 * LooksWithFrontLine / Math.Max(Enemies.Count, 1)} %, broken {100 * Broken:0} %, "
        + $"idle {100 * IdleShare:0} % ({Standstill:0} s), {Decisions} decisions, "
        + $"{ChampionsPeak} champions took {100 * TakenByChampions / Math.Max(Taken, 1):0} %";
}
