/*
 * Gives nothing, yet has to be bound: with it RewardsManager finds a provider and logs no error.
 */
namespace Tumbrix.Progression;

public sealed class UnlockFeatureRewardProvider : BaseRewardProvider<UnlockFeatureRewardType>
{
    protected override void GiveReward(
        UnlockFeatureRewardType typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    ) { }
}
