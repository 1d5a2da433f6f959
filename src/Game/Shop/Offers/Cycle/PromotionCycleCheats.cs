/*
 * Lets a debug page alter the live PromotionCycle, so the next trigger moment already follows the
 * new values.
 */
namespace Tumbrix.Shop;

public sealed class PromotionCycleCheats(PromotionCycle cycle, BrokkaInAppOffersFacade offers)
{
    public TriggerPlacement Placement
    {
        get => cycle.PopupTriggerConfig.TriggerPlacement;
        set => cycle.PopupTriggerConfig.TriggerPlacement = value;
    }

    /// <summary>
    /// The setter behind it raises anything below 1 to 1, so 0 reads back as 1.
    /// </summary>
    public int TriggerRate
    {
        get => cycle.PopupTriggerConfig.TriggerRate;
        set => cycle.PopupTriggerConfig.TriggerRate = value;
    }

    public bool ReDisplayAfterPurchase
    {
        get => cycle.PopupTriggerConfig.ReDisplayAfterPurchase;
        set => cycle.PopupTriggerConfig.ReDisplayAfterPurchase = value;
    }

    public int NumberOfDaysToKeep
    {
        get => cycle.UserSegmentConfiguration.NumberOfDaysToKeep;
        set => cycle.UserSegmentConfiguration.NumberOfDaysToKeep = value;
    }

    public UserSegment CurrentUserSegment => offers.CurrentUserSegment;

    /// <summary>
    /// Passes over placement and rate and counts no moment, but the minimum level still applies.
    /// </summary>
    public void ShowTodaysOffers() => offers.HandleRecommendation();

    public void ClearLocalData() => PromotionCycle.ClearLocalData();
}
