namespace Tumbrix.Bench.Days;

public enum FightKind
{
    Level,
    Dig,
    Bonus,

    /// <summary>Like a bonus level, it doesn't count towards the player's level.</summary>
    Revenge,
}

public sealed record Fight(int Number, FightKind Kind, bool IsWon, float Waves, int Coins, int Bricks)
{
    public override string ToString() => $"{Kind} {Number} x{Waves:0.0#} {(IsWon ? "won" : "LOST")}, {Coins} coins, {Bricks} bricks";
}

public enum Occasion
{
    Start,
    Level,
    CompletedBase,
    WeekAway,
}

/// <summary>The screens that waited for a tap between a start or a level's result and the quiet home page.</summary>
public sealed record Arrival(Occasion Occasion, List<string> Screens);

/// <summary>How one day went, and where the player stood in the evening.</summary>
public sealed record DayResult(int Day)
{
    public const string Head = "day level   won league base      coins: levels     else  deck         upgrades screens   MB  new";

    public int Level { get; set; }
    public int League { get; set; }
    public string Base { get; set; } = "";
    public int CoinsFromLevels { get; set; }
    public int CoinsFromElse { get; set; }
    public int[] Deck { get; set; } = [];

    /// <summary>Levels of cards and buildings, and segments of a diorama.</summary>
    public int Upgrades { get; set; }

    /// <summary>In the evening. It grows with what he has built.</summary>
    public double Megabytes { get; set; }

    /// <summary>Since the morning, when his base was there already. It is less than nothing, unless each level leaks something.</summary>
    public double MegabytesAdded { get; set; }
    public List<Fight> Fights { get; init; } = [];
    public List<Arrival> Arrivals { get; init; } = [];
    public List<string> New { get; init; } = [];
    public List<string> Errors { get; init; } = [];

    /// <summary>Ten, and more on the first days, when a lost level is played again.</summary>
    public int Played => Fights.Count(fight => fight.Kind is FightKind.Level or FightKind.Dig);

    public int Wins => Fights.Count(fight => fight is { Kind: FightKind.Level or FightKind.Dig, IsWon: true });

    public double WinsOfTen => 10.0 * Wins / Played;

    public int MostScreens(params Occasion[] occasions) =>
        Arrivals.Where(arrival => occasions.Contains(arrival.Occasion)).Select(arrival => arrival.Screens.Count).DefaultIfEmpty().Max();

    public override string ToString() =>
        $"{Day, 3} {Level, 5} {Wins, 2}/{Played} {League, 6} {Base, -14} {CoinsFromLevels, 8:N0} {CoinsFromElse, 8:N0}  {string.Join(' ', Deck), -12} "
        + $"{Upgrades, 8} {MostScreens(Occasion.Level, Occasion.CompletedBase), 7} {Megabytes, 4:0}  {string.Join(", ", New)}";
}
