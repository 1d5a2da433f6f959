/*
 * Gives a shield reward by collecting the shields one at a time, each with the location and
 * sub-placement of the gift.
 */
using Tumbrix.Progression;

namespace Tumbrix.Social;

public sealed class ShieldsRewardProvider(PlayerShields shields) : BaseRewardProvider<ShieldsRewardDefinition>
{
    /// <summary>
    /// An amount of zero or less gives nothing.
    /// </summary>
    protected override void GiveReward(
        ShieldsRewardDefinition typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    )
    {
        // More would not be kept, however large the gift.
        for (int i = 0; i < Math.Min(amount, PlayerShields.Most); i++)
            shields.CollectShield(location, subPlacement);
    }
}
