/*
 * Links a purchase to the endless offer: the product holds only a marker reward, and its provider
 * asks the manager to give the current step.
 */
using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>What the product of a paid step holds: whatever that step gives.</summary>
public sealed class EndlessIapReward : RewardTypeDefinition
{
    public override ERewardConfigType RewardType => ERewardConfigType.EndlessIap;
}

public sealed class EndlessIapRewardProvider(IEndlessIapManager endlessOffer) : BaseRewardProvider<EndlessIapReward>
{
    /// <summary>
    /// The marker's own amount is not used; the step decides what is given. The callback is null
    /// because ClaimRewards calls back itself.
    /// </summary>
    protected override void GiveReward(
        EndlessIapReward typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    ) => endlessOffer.GiveRewards(null, subPlacement, extraParams);
}

public sealed class EndlessIapPurchaseMetadata(int purchaseIndex) : PurchaseMetadata
{
    /// <summary>
    /// The step's index when the purchase began, before giving the step moves it on.
    /// </summary>
    public int PurchaseIndex => purchaseIndex;
}
