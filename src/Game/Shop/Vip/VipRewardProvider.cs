/*
 * Turns a granted membership reward into a call to VipClub.SetSubscription. The amount plays no
 * part.
 */
using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>A lower tier than the player has changes nothing.</summary>
public sealed class VipRewardProvider(VipClub club) : BaseRewardProvider<VipRewardType>
{
    protected override void GiveReward(
        VipRewardType typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    )
    {
        // An equal tier passes, so a monthly Gold member can still receive Gold for life.
        if (typeDef.VipType >= club.VipType)
            club.SetSubscription(typeDef.VipType, typeDef.Duration);
    }
}
