using Tumbrix.Battle;
using Tumbrix.DevTools;

namespace Tumbrix.Bench.Play;

/// <summary>How one level went. Its number is the one that the player reads; its seconds go from the first sight of the arena to the result.</summary>
public sealed record LevelResult(PlayStyle Style, int Seed, int Number, GameMode Mode, float Waves)
{
    public bool IsWon { get; set; }
    public float Seconds { get; set; }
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
        $"{Style, -8} seed {Seed} level {Number, 2} x{Waves:0.0#} {(IsWon ? "won " : "LOST")} {Seconds, 3:0} s {Bricks, 4} bricks {Coins, 4} coins  "
        + $"{string.Join(" | ", Fights)}  ({Cards}){(Ultimates > 0 ? $" aimed {Ultimates}" : "")}";
}

/// <summary>One chunk with all its rounds, as the player saw it four times a second.</summary>
public sealed record FightResult(string Chunk)
{
    private const int FrontLineAlive = 15,
        FrontLineInContact = 5;

    public bool IsWon { get; set; }
    public List<int> Enemies { get; init; } = [];
    public int LooksWithFrontLine { get; set; }
    public int OwnPeak { get; set; }

    public float Seconds => Enemies.Count * ScriptedPlayer.Reaction;
    public int EnemyMedian => Enemies.Order().ElementAtOrDefault(Enemies.Count / 2);
    public int EnemyPeak => Enemies.DefaultIfEmpty().Max();

    public void Note(FightView view)
    {
        Enemies.Add(view.Enemies.Count);
        OwnPeak = Math.Max(OwnPeak, view.Own.Count);
        if (view.Enemies.Count >= FrontLineAlive && view.EnemiesInContact >= FrontLineInContact)
            LooksWithFrontLine++;
    }

    public override string ToString() =>
        $"{Chunk} {Seconds:0} s, own {OwnPeak}, red {EnemyMedian}/{EnemyPeak}, front {100 * LooksWithFrontLine / Math.Max(Enemies.Count, 1)} %";
}
