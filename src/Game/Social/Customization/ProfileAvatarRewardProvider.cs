/*
 * Gives an avatar as a reward by unlocking it in CustomizationManager, which also answers whether
 * the player owns it.
 */
using Tumbrix.Progression;

namespace Tumbrix.Social;

public sealed class AvatarRewardType : RewardTypeDefinition
{
    public int AvatarId;

    public override ERewardConfigType RewardType => ERewardConfigType.Avatar;
}

public sealed class ProfileAvatarRewardProvider(CustomizationManager customization) : BaseRewardProvider<AvatarRewardType>
{
    /// <summary>
    /// The amount plays no part: an avatar is unlocked or not, and unlocking it again does nothing.
    /// </summary>
    protected override void GiveReward(
        AvatarRewardType typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    ) => customization.UnlockAvatar(typeDef.AvatarId, location, "", extraParams);

    /// <summary>
    /// An Id that is not configured counts as not owned.
    /// </summary>
    protected override bool IsOwned(AvatarRewardType typeDef) => customization.GetAvatarWithId(typeDef.AvatarId) is { IsUnlocked: true };
}
