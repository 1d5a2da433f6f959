using Tumbrix.Battle;

namespace Tumbrix.Events;

/// <summary>The season that starts in one month. Many months share a skin, missions and a track.</summary>
public sealed record SeasonConfig
{
    /// <summary>Each tier of the stars machine takes so many points more than the one before.</summary>
    public const int StarsTierIncrement = 2;

    public int Year;
    public int Month;
    public SeasonVisualConfig VisualConfig = null!;
    public SeasonConfigMissions SeasonConfigMissions = null!;
    public SeasonRewardListConfig RewardListConfig = null!;

    /// <summary>Mixed into the levels that are drawn by lot while it runs.</summary>
    public ChunkCategory? ChunksPool;

    /// <summary>Other contents for the same month; their ids begin with 1.</summary>
    public List<SeasonConfig> Variants = [];

    public IReadOnlyList<SeasonStepDefinition> SeasonStepDefinitions => RewardListConfig.SeasonStepDefinitions;

    public SeasonConfig GetVariant(int variantId) =>
        variantId == 0 || Variants.Count == 0 ? this : Variants[Math.Clamp(variantId - 1, 0, Variants.Count - 1)] with { Year = Year, Month = Month };

    /// <summary>What it takes to get there from the tier before.</summary>
    public int GetSeasonPoints(int tier) =>
        tier > SeasonStepDefinitions.Count
            ? SeasonStepDefinitions[^1].Points + StarsTierIncrement
            : SeasonStepDefinitions[Math.Max(tier - 1, 0)].Points;

    /// <summary>A copy, because other months use the same assets.</summary>
    public SeasonConfig WithRemoteChanges(SeasonRemoteConfig remote) =>
        this with
        {
            SeasonConfigMissions = SeasonConfigMissions.WithRewards(
                remote.DailyMissionsReward,
                remote.WeeklyMissionsReward,
                remote.SeasonalMissionsReward
            ),
            RewardListConfig = RewardListConfig.With(remote.TierPoints ?? [], remote.PromotedTier, remote.IsPromotedTierPremium),
        };

    public override string ToString() => $"{Year}-{Month:00}";
}
