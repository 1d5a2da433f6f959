/*
 * Turns logins, arrivals at the main menu and lost levels into trigger moments. Fire asks
 * PopupTriggerConfig whether one is due; HandleRecommendation then takes the day's products for
 * the player's segment from PromotionCycle and hands them to RecommendationsHandler. Purchases are
 * noted by day, so that the cycle can leave them out.
 */
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>Our own choice of offers: by the day of the week, and by what the player has spent lately.</summary>
public sealed class BrokkaInAppOffersFacade(
    InAppOffersConfig config,
    PromotionCycle cycle,
    OfferEngineConfiguration kinds,
    RecommendationsHandler handler,
    IAPData purchases,
    IDateTimeProvider clock,
    ProgressionManager progression,
    TrackingManager tracking
) : IDezEvoOffersFacade
{
    private const long InHouseId = -1;

    private bool m_IsFullyInitialized;

    public UserSegment CurrentUserSegment => cycle.UserSegmentConfiguration.GetUserSegment(Spending);

    /// <summary>
    /// Summed anew at each reading, so old purchases drop out by themselves. With 30 days to keep,
    /// one made exactly 30 days ago no longer counts; without purchases the sum is 0.
    /// </summary>
    private double Spending =>
        purchases
            .IAPProducts.Values.Where(bought =>
                bought.PurchaseDate.Plus(TimeSpan.FromDays(cycle.UserSegmentConfiguration.NumberOfDaysToKeep)) > clock.Now
            )
            .Sum(bought => bought.Price);

    public void OnEnterMainMenu()
    {
        if (!m_IsFullyInitialized)
        {
            // Set before Fire, which shows nothing while this is false.
            m_IsFullyInitialized = true;
            Fire(TriggerPlacement.Login);
        }
        Fire(TriggerPlacement.EnterMainScreen);
    }

    public void OnLevelLose(int level) => Fire(TriggerPlacement.ProgressFail);

    public void OnPurchase(string productId, PurchaseMetadata? metadata) => PromotionCycle.TrackProductPurchase(productId, clock.Now);

    public void HandleRecommendation()
    {
        if (progression.Level < config.MinimumLevelForRecommendationsValue)
            return;
        double spending = Spending;
        // Segment and spending are fixed here and captured by the callback, so the later report
        // describes the player as he was when the offer was chosen.
        var segment = config.UseSegmentedRecommendationsValue && spending >= 0 ? CurrentUserSegment : UserSegment.AllUsers;
        handler.HandleRecommendations(
            cycle
                .GetRecommendations(segment, clock.Now)
                .Select(product => new Recommendation(InHouseId, product.Id, [.. Contents(product)], action =>
                    Report(product, segment, spending, action)
                ))
        );
    }

    private void Fire(TriggerPlacement placement)
    {
        // Asked before counting, because a count of 0 is what makes the day's first moment due: at
        // a rate of 15 these are moments 1, 16 and 31. A moment below the minimum level, or before
        // the first main menu, uses up its turn as well.
        if (m_IsFullyInitialized && cycle.PopupTriggerConfig.IsRecommendationReady(placement, clock.Now))
            HandleRecommendation();
        cycle.PopupTriggerConfig.Count(placement, clock.Now);
    }

    private IEnumerable<ProductInfo> Contents(ProductConfig product)
    {
        foreach (var reward in product.Rewards)
        {
            var kind = PromotionCycle.KindOf(reward.RewardTypeDef);
            // The unsupported reward is left out of the contents, while the product itself is
            // still offered.
            if (kind == InAppOfferProduct.Unsupported)
                ZorvicLogger.LogError($"BrokkaRecommendation::Constructor - Not supported reward type for product with id {product.Id}");
            else
                yield return new(kinds.GetProductInformationFromInAppOfferProduct(kind), reward.Amount);
        }
    }

    private void Report(ProductConfig product, UserSegment segment, double spending, CloseAction action) =>
        tracking.TrackCustomEvent(
            "popup_offer",
            new Dictionary<string, object?>
            {
                ["product_id"] = product.Id,
                ["user_segment"] = segment.ToString(),
                ["user_value"] = spending,
                ["popup_placement"] = cycle.PlacementTracking,
                ["action"] = action.ToString(),
            }
        );
}
