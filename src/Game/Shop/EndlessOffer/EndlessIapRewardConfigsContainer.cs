/*
 * Describes the endless offer's chains: the container keeps a list per variant, each chain its
 * steps and coin multipliers, each step its rewards and price. The validation guards what the
 * manager relies on when it picks a chain and sells a step.
 */
using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>The chains of both variants.</summary>
public sealed class EndlessIapRewardConfigsContainer : Asset
{
    public List<EndlessIapRewardsConfig> EndlessIapRewardsConfigs = [],
        InfiniteBountyRewardsConfigs = [];

    public List<EndlessIapRewardsConfig> GetRewardConfigs(EndlessIapVariantsType type) =>
        type == EndlessIapVariantsType.InfiniteBounty ? InfiniteBountyRewardsConfigs : EndlessIapRewardsConfigs;

    /// <summary>
    /// Looks only for empty lists; a chain checks its steps in its own Validate.
    /// </summary>
    public override IEnumerable<string> Validate()
    {
        if (EndlessIapRewardsConfigs.Count == 0 || InfiniteBountyRewardsConfigs.Count == 0)
            yield return "RewardsConfigs is empty";
    }
}

/// <summary>One chain: steps that are claimed strictly in order.</summary>
public sealed class EndlessIapRewardsConfig : Asset
{
    public List<EndlessIapRewardStep> RewardSteps = [];
    /// <summary>
    /// Indexed by the highest card tier, and must not be empty, since the manager clamps the tier
    /// to its last entry.
    /// </summary>
    public List<float> CoinsMultipliersByTier = [1];

    public override IEnumerable<string> Validate()
    {
        // Steps are numbered from 0 in the messages, like RewardIndex.
        foreach (var (index, step) in RewardSteps.Index())
        {
            // The null check comes first, so the next branch may read the product's rewards. That
            // product must hold exactly the one marker, because the real rewards stand in
            // RewardDefinition.
            if (step.IsPaid && step.ProductConfig is null)
                yield return $"ProductConfig in step {index} is null";
            else if (step.IsPaid && step.ProductConfig!.Rewards is not [{ RewardTypeDef: EndlessIapReward }])
                yield return $"the product of step {index} must hold the endless offer's reward and nothing else";
            else if (!step.IsPaid && step.ProductConfig is not null)
                yield return $"step {index} is not paid, but names a product";
            foreach (string problem in step.RewardDefinition.SelectMany(reward => reward.Validate()))
                yield return $"step {index}: {problem}";
        }
    }
}

/// <summary>Free, unless it takes a video or is paid.</summary>
public sealed class EndlessIapRewardStep
{
    public bool IsRv,
        IsPaid;

    public List<RewardDefinition> RewardDefinition = [];
    /// <summary>
    /// Set for a paid step and null for the others.
    /// </summary>
    public ProductConfig? ProductConfig;
}
