namespace Tumbrix.Server;

/// <summary>An event that comes again and again: number k starts at first + k × every, in Unix seconds.</summary>
public sealed record Rhythm(long First, long Every, long Announced, long Runs)
{
    /// <summary>Start of the event that is announced or runs; null when there is none.</summary>
    public long? At(long now)
    {
        long start = First + (long)Math.Floor((double)(now + Announced - First) / Every) * Every;
        return now < start + Runs ? start : null;
    }
}

/// <summary>When events run, week by week unless it says otherwise, and how fast simulated players are. All times are in seconds.</summary>
public sealed record Schedule
{
    private const long Minute = 60,
        Hour = 3600,
        Day = 86400;

    /// <summary>Everything within minutes.</summary>
    public static Schedule Demo { get; } =
        new()
        {
            Race = new(0, 15 * Minute, Minute, 10 * Minute),
            War = new(0, 15 * Minute, Minute, 10 * Minute),
            GodTier = new(0, 15 * Minute, Minute, 12 * Minute),
            GodTierWeeks = 3,
            Vote = new(0, 10 * Minute, 0, 10 * Minute),
            RacePace = 300_000,
            AttackEvery = 2 * Minute,
            AwayAfter = 0,
            AttackPause = Minute,
            FriendEvery = 2 * Minute,
            LeagueAhead = 3,
            LeagueGapGrowth = 0,
            RivalDuels = 20,
            GodTierFromLeague = 0,
        };

    /// <summary>Fridays at 20:00.</summary>
    public Rhythm Race { get; init; } = new(158400, 7 * Day, 24 * Hour, 96 * Hour);

    /// <summary>Wednesdays at 8:00.</summary>
    public Rhythm War { get; init; } = new(547200, 7 * Day, 30 * Hour, 60 * Hour);

    public Rhythm GodTier { get; init; } = new(345600, 35 * Day, 7 * Day, 28 * Day);
    public int GodTierWeeks { get; init; } = 4;
    public Rhythm Vote { get; init; } = new(345600, 7 * Day, 0, 7 * Day);

    /// <summary>Points that a usual racer makes in a day.</summary>
    public int RacePace { get; init; } = 6000;

    public long Matchmaking { get; init; } = 10;
    public long AttackEvery { get; init; } = 8 * Hour;

    /// <summary>A player who has not been heard of for so long is away, and finds the attacks that fell due.</summary>
    public long AwayAfter { get; init; } = Hour / 2;

    /// <summary>Before the same player can be attacked again.</summary>
    public long AttackPause { get; init; } = Hour;

    public long FriendEvery { get; init; } = 5 * Day;

    /// <summary>How long after the account was made its first gift comes.</summary>
    public long FirstGift { get; init; } = 2 * Day;

    public long GiftEvery { get; init; } = 14 * Day;
    public int GiftCoins { get; init; } = 2000;

    /// <summary>Duels that a usual member of a team fights in a war.</summary>
    public int RivalDuels { get; init; } = 7;

    /// <summary>Rivals above the player when a league begins.</summary>
    public int LeagueAhead { get; init; } = 10;

    /// <summary>Rivals stand 1 + this × league times as far apart as in the first league.</summary>
    public int LeagueGapGrowth { get; init; } = 2;

    public int GodTierFromLeague { get; init; } = 8;
}
