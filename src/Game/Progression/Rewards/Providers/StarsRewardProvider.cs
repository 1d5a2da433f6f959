/*
 * Adds stars through StarsManager and passes on every detail of the gift. IsOwned keeps the base's
 * answer, false.
 */
namespace Tumbrix.Progression;

public sealed class StarsRewardProvider(StarsManager stars) : BaseRewardProvider<StarsRewardDefinition>
{
    protected override void GiveReward(
        StarsRewardDefinition typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    ) => stars.AddStars(amount, location, subPlacement, extraParams);
}
