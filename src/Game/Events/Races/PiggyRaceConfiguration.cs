using BackendHttp;

namespace Tumbrix.Events;

/// <summary>The ladder of a race, what each tier adds to the pot, and how the pot is shared. The calendar is the server's.</summary>
public sealed class PiggyRaceConfiguration : IEventConfigurationWithDuration
{
    public const int DefaultNumberOfParticipants = 49,
        MaxTier = 50,
        SlotsPerTier = 10;
    public const float BotMeanSpeedFactor = 1,
        BotStandardDeviation = 0.25f;

    /// <summary>The name of a weekday, or its number.</summary>
    public string EventStartDayOfWeek = "Friday";

    public bool IsEventEnabled { get; set; } = true;
    public float EventStartHour { get; set; } = 20;
    public float AnticipationTimeInHours { get; set; } = 24;
    public float DurationInHours { get; set; } = 96;

    /// <summary>The rivals of a local race, and their pace.</summary>
    public int NumberOfParticipants { get; set; } = DefaultNumberOfParticipants;
    public int InitialAverageBricksPerDay { get; set; } = 13000;

    /// <summary>Never empty and never below 1: a tier that costs nothing would be climbed for ever.</summary>
    public int[] BricksForTier
    {
        get;
        set => field = value is { Length: > 0 } ? Array.ConvertAll(value, bricks => Math.Max(1, bricks)) : field;
    } = Table(i => 1000 * (1 + i / 5));

    public int[] CoinsAddedForTier { get; set; } = Table(i => 100 * (i + 1));
    public int[] StarsAddedForTier { get; set; } = Table(i => i / 2 + 1);
    public float[] PrizeShares { get; set; } = Table(i => GetDefaultPrizeShareForPosition(i + 1));
    public int[] StarsPrizeForPosition { get; set; } = [200, 150, 100, 75, 50, .. Table(i => MaxTier - i)[5..]];
    public float CompetitorMultiplier { get; set; } = 2;
    public float ProMultiplier { get; set; } = 5;
    public int MinLeagueIdForPro { get; set; } = 6;
    public int MinLeagueIdForDifficultyCategory { get; set; } = 3;

    /// <summary>The next race: 0 with bricks, 1 through space.</summary>
    public int PiggyRaceType { get; set; }

    /// <summary>Who ends a space race below this tier gets nothing.</summary>
    public int MinTierForPrize { get; set; } = 5;

    DayOfWeek IEventConfiguration.EventStartDayOfWeek => Weekdays.Parse(EventStartDayOfWeek) ?? DayOfWeek.Friday;

    public static int GetPrizeForShare(float share, int prize) => Num.Round(prize * share);

    public float GetMultiplier(PiggyRaceCategory category) =>
        category switch
        {
            PiggyRaceCategory.PRO => ProMultiplier,
            PiggyRaceCategory.COMPETITIVE => CompetitorMultiplier,
            _ => 1,
        };

    public int GetBricksForTier(int tier) => At(BricksForTier, tier);

    public int GetCoinsAddedForTier(int tier, PiggyRaceCategory category) => (int)(At(CoinsAddedForTier, tier) * GetMultiplier(category));

    public int GetStarsAddedForTier(int tier, PiggyRaceCategory category) => (int)(At(StarsAddedForTier, tier) * GetMultiplier(category));

    public int GetStarsForPosition(int position) => At(StarsPrizeForPosition, position - 1);

    public float GetPrizeShareForPosition(int position) => At(PrizeShares, position - 1);

    /// <summary>What one racer has added to the pot when he reaches this tier.</summary>
    public RacePot GetPrizeForTier(int tier, PiggyRaceCategory category)
    {
        RacePot pot = default;
        for (int i = 0; i < tier; i++)
            pot += new RacePot(GetCoinsAddedForTier(i, category), GetStarsAddedForTier(i, category));
        return pot;
    }

    private static float GetDefaultPrizeShareForPosition(int position) =>
        position switch
        {
            1 => 0.10f,
            2 => 0.09f,
            3 => 0.08f,
            4 => 0.05f,
            <= 10 => 0.03f,
            <= 20 => 0.02f,
            <= 30 => 0.015f,
            <= 40 => 0.01f,
            _ => 0.005f,
        };

    private static T[] Table<T>(Func<int, T> entry) => [.. Enumerable.Range(0, MaxTier).Select(entry)];

    /// <summary>Beyond its ends a table repeats them.</summary>
    private static T At<T>(T[] table, int index)
        where T : struct => table.Length == 0 ? default : table[Math.Clamp(index, 0, table.Length - 1)];
}

/// <summary>Coins and stars: the whole pot, what a tier adds to it, or one racer's share.</summary>
public readonly record struct RacePot(int Coins, int Stars)
{
    public static RacePot operator +(RacePot a, RacePot b) => new(a.Coins + b.Coins, a.Stars + b.Stars);
}
