/*
 * Turns a no-ads reward into a reason in NoAdsManager, and answers whether the player has it
 * already.
 */
using Tumbrix.Progression;

namespace Tumbrix.Shop;

public sealed class NoAdsRewardProvider(NoAdsManager noAds) : BaseRewardProvider<NoAdsRewardTypeDefinition>
{
    protected override void GiveReward(
        NoAdsRewardTypeDefinition typeDef,
        int amount,
        EGameLocation location,
        string? subPlacement,
        IReadOnlyDictionary<string, object>? extraParams
    ) => noAds.AddNoAds(typeDef.NoAdsType, location, extraParams);

    /// <summary>
    /// A permanent reward counts as owned under Purchase or Vip too; other kinds need exactly their
    /// own reason.
    /// </summary>
    protected override bool IsOwned(NoAdsRewardTypeDefinition typeDef) =>
        typeDef.NoAdsType == ENoAdsType.Permanent ? noAds.HasAdsEnded : noAds.Has(typeDef.NoAdsType);
}
