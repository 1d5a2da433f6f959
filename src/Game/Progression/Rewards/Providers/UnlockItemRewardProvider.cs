/*
 * Sends the wrapped reward back through RewardsManager with the same amount and details. The
 * manager is lazy because it depends on the providers itself.
 */
namespace Tumbrix.Progression;

public sealed class UnlockItemRewardProvider(Lazy<RewardsManager> rewards) : BaseRewardProvider<UnlockItemRewardType>
{
    protected override void GiveReward(
        UnlockItemRewardType typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    ) => rewards.Value.GiveReward(new(typeDef.ItemRewardTypeDefinition, amount), location, subPlacement, extraParams);
}
