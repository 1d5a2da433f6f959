using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>A month with rewards of its own.</summary>
public sealed class SeasonConfig : UniqueConfig
{
    public int Year,
        Month;

    /// <summary>Its tiers, in order.</summary>
    public List<SeasonStepDefinition> SeasonStepDefinitions = [];
}

public sealed class SeasonStepDefinition
{
    /// <summary>For every player; there may be none.</summary>
    public RewardDefinition? RewardDefinition;

    /// <summary>For those with the pass.</summary>
    public RewardDefinition? PremiumRewardDefinition;
}

public sealed class SeasonsSettings : Asset
{
    public List<SeasonConfig> Seasons = [];
}
