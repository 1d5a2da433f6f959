using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>One tier of a season's track.</summary>
public sealed record SeasonStepDefinition
{
    public int Tier;

    /// <summary>Counted from the tier before.</summary>
    public int Points;

    /// <summary>For every player. Either side may be without a reward.</summary>
    public SeasonRewardDefinition? RewardDefinition;

    /// <summary>Only players with the pass get it.</summary>
    public SeasonRewardDefinition? PremiumRewardDefinition;

    public SeasonRewardDefinition? Side(bool isPremium) =>
        (isPremium ? PremiumRewardDefinition : RewardDefinition) is { RewardTypeDef: not null } reward ? reward : null;
}

public sealed class SeasonRewardDefinition : RewardDefinition
{
    /// <summary>Given in place of a card or blueprints that the player has no use for.</summary>
    public RewardDefinition? FallbackReward;

    public static bool NeedsFallback(RewardDefinition reward) => reward.RewardTypeDef is UnlockCardRewardType or BlueprintsDefinition;

    public override IEnumerable<string> Validate()
    {
        foreach (string problem in base.Validate())
            yield return problem;
        foreach (string problem in FallbackReward?.Validate() ?? [])
            yield return $"Fallback reward {problem}";
        if (FallbackReward is null && NeedsFallback(this))
            yield return "Needs a fallback reward, please set it up";
        if (FallbackReward is not null && NeedsFallback(FallbackReward))
            yield return $"{FallbackReward.RewardTypeDef} cannot be set as fallback";
    }
}
