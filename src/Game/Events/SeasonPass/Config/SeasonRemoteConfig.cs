namespace Tumbrix.Events;

/// <summary>Remote record: other numbers for the season that starts in one month of the year.</summary>
public sealed class SeasonRemoteConfig
{
    public int SeasonMonth;
    public int DailyMissionsReward;
    public int WeeklyMissionsReward;
    public int SeasonalMissionsReward;

    /// <summary>For as many tiers as it names, from the first.</summary>
    public int[]? TierPoints;

    public int PromotedTier;
    public bool IsPromotedTierPremium;
}
