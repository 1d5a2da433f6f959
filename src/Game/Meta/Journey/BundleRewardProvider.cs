using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>Gives what a bundle holds where no chest is opened for it, as in a gift.</summary>
public sealed class BundleRewardProvider(Lazy<RewardsManager> rewards) : BaseRewardProvider<BundleRewardDefinition>
{
    protected override void GiveReward(
        BundleRewardDefinition typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    )
    {
        if (amount <= 0)
            return;
        foreach (var reward in typeDef.Rewards)
            rewards.Value.GiveReward(reward, (int)Math.Min((long)reward.Amount * amount, int.MaxValue), location, subPlacement, extraParams);
    }
}
