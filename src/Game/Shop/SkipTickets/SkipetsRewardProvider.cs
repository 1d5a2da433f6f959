/*
 * Passes a granted ticket reward on to the ticket manager, which gets the amount, the location and
 * the extra parameters.
 */
using Tumbrix.Progression;

namespace Tumbrix.Shop;

public sealed class SkipetsRewardProvider(SkipetsManager skipets) : BaseRewardProvider<SkipetsRewardDefinition>
{
    protected override void GiveReward(
        SkipetsRewardDefinition typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    ) => skipets.Increment(amount, location, extraParams: extraParams);
}
