using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>A season's track.</summary>
public sealed class SeasonRewardListConfig : Asset
{
    /// <summary>From tier 1 on.</summary>
    public List<SeasonStepDefinition> SeasonStepDefinitions = [];

    /// <summary>The reward with which the pass is advertised; none below 1.</summary>
    public int PromotedRewardTier = -1;
    public bool PromotedRewardIsPremium;

    public SeasonRewardListConfig With(int[] tierPoints, int promotedTier, bool isPromotedTierPremium) =>
        new()
        {
            SeasonStepDefinitions =
            [
                .. SeasonStepDefinitions.Select((step, i) => i < tierPoints.Length ? step with { Points = tierPoints[i] } : step),
            ],
            PromotedRewardTier = promotedTier,
            PromotedRewardIsPremium = isPromotedTierPremium,
        };

    public override IEnumerable<string> Validate()
    {
        if (SeasonStepDefinitions.Count == 0)
            yield return "has no steps";
        foreach (var (i, step) in SeasonStepDefinitions.Index())
        {
            if (step.Tier != i + 1 || step.Points <= 0)
                yield return $"step {i + 1} needs this number as its Tier, and Points";
            foreach (string problem in (step.RewardDefinition?.Validate() ?? []).Concat(step.PremiumRewardDefinition?.Validate() ?? []))
                yield return $"tier {step.Tier}: {problem}";
        }
    }
}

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
