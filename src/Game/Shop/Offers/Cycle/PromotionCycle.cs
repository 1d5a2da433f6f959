/*
 * Holds the weekly plan: a PromotionConfig for each segment, with products by weekday.
 * GetRecommendations picks those of today and drops what TrackProductPurchase noted today, unless
 * PopupTriggerConfig lets bought products return. The purchases lie in the preferences under one
 * key, in a record that BaseRecord replaces once its date no longer matches.
 */
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>What is offered to whom on which day of the week.</summary>
public sealed class PromotionCycle : Asset
{
    private const string PurchasedProductsKey = "PurchasedProductsKey"; // no text

    public UserSegmentConfiguration UserSegmentConfiguration = new();
    public PopupTriggerConfig PopupTriggerConfig = new();
    public List<PromotionConfig> PromotionConfigs = [];

    /// <summary>
    /// With the default trigger settings this reads "EnterMainScreen:15".
    /// </summary>
    public string PlacementTracking => $"{PopupTriggerConfig.TriggerPlacement}:{PopupTriggerConfig.TriggerRate}";

    public static void TrackProductPurchase(string productId, DateTime now)
    {
        var record = BaseRecord.Today<PromotionCycleRecord>(PurchasedProductsKey, now);
        if (record.purchasedProducts.Contains(productId))
            return;
        record.purchasedProducts.Add(productId);
        record.Store(PurchasedProductsKey);
    }

    /// <summary>Forgets what was bought today, and how often an offer could have come.</summary>
    public static void ClearLocalData()
    {
        Prefs.Delete(PurchasedProductsKey);
        PopupTriggerConfig.ClearLocalData();
    }

    /// <summary>
    /// The first matching arm wins, so a reward that unlocks the triple cannon gets that kind
    /// whatever its RewardType. Null matches no pattern and ends as Unsupported.
    /// </summary>
    public static InAppOfferProduct KindOf(RewardTypeDefinition? reward) =>
        reward switch
        {
            UnlockCardRewardType { CardConfig.CardTrackingItemType: Item.card_cannon_triple } => InAppOfferProduct.TrippleCannon,
            { RewardType: ERewardConfigType.Coins } => InAppOfferProduct.Coins,
            { RewardType: ERewardConfigType.Skipets } => InAppOfferProduct.Skippets,
            { RewardType: ERewardConfigType.NoAds } => InAppOfferProduct.NoAds,
            { RewardType: ERewardConfigType.Cards } => InAppOfferProduct.Cards,
            { RewardType: ERewardConfigType.SeasonPremiumPass } => InAppOfferProduct.SeasonUnlock,
            _ => InAppOfferProduct.Unsupported,
        };

    public IEnumerable<ProductConfig> GetRecommendations(UserSegment segment, DateTime now)
    {
        if (PromotionConfigs.Count == 0)
            ZorvicLogger.LogError("PromotionCycle::GetRecommendations - The promotion cycle is empty");
        var bought = BaseRecord.Today<PromotionCycleRecord>(PurchasedProductsKey, now).purchasedProducts;
        // Find takes the first entry of the segment, so a second one for the same segment has no
        // effect. A segment without an entry gets no offers; it doesn't fall back to AllUsers.
        // Days without a product are dropped by OfType.
        return (PromotionConfigs.Find(promotion => promotion.UserSegment == segment)?.DailyProducts ?? [])
            .Where(daily => daily.Day == now.DayOfWeek)
            .Select(daily => daily.ProductConfig)
            .OfType<ProductConfig>()
            .Where(product => PopupTriggerConfig.ShouldBeRecommended(bought.Contains(product.Id)));
    }

    /// <summary>
    /// Comparing with "!= true" also catches a missing product, for which the expression is null. A
    /// product with no rewards passes, as All holds for an empty list.
    /// </summary>
    public override IEnumerable<string> Validate() =>
        PromotionConfigs
            .SelectMany(promotion => promotion.DailyProducts)
            .Where(daily => daily.ProductConfig?.Rewards.All(reward => KindOf(reward.RewardTypeDef) != InAppOfferProduct.Unsupported) != true)
            .Select(daily => $"the product of {daily.Day} is missing, or holds something that the cycle can't offer")
            .Concat(UserSegmentConfiguration.Validate());
}

public sealed class PromotionConfig
{
    public UserSegment UserSegment;
    public List<DailyProduct> DailyProducts = [];
}

public sealed class DailyProduct
{
    /// <summary>
    /// Several entries may share a day; they are then offered together, in list order.
    /// </summary>
    public DayOfWeek Day;
    public ProductConfig? ProductConfig;
}
