namespace Tumbrix.Shop;

/// <summary>Hears what the player does and owns, and may answer with an offer. Each implementation listens only to what it needs.</summary>
public interface IDezEvoOffersFacade
{
    void AddInitialInventoryItems(IEnumerable<InAppOffersInventoryItems> items) { }

    void OnEnterMainMenu() { }

    void OnLevelStart(int level) { }

    void OnLevelWin(int level) { }

    void OnLevelLose(int level) { }

    void OnPurchase(string productId, PurchaseMetadata? metadata) { }

    void OnRecommendationPurchase(long recommendationId) { }

    void OnCoinsAdded(int amount) { }

    void OnCoinsRemoved(int amount) { }

    void OnSkipetsUpdated(int owned, int added) { }

    void OnTripleCannonUnlocked() { }

    void OnNoAdsUnlocked() { }

    void OnSeasonalNoAdsSet(bool active) { }

    void OnSeasonalUnlockRewardsSet(bool active) { }

    void OnCardsAdded(long amount) { }

    void OnCardsRemoved(long amount) { }

    void CustomTracking(string text) { }
}

public sealed class NullInAppOffersFacade : IDezEvoOffersFacade;

public readonly record struct InAppOffersInventoryItems(long Id, long Quantity);
