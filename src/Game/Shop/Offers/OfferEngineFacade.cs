/*
 * Reports events and balances to the offer service, and converts its recommendations for
 * RecommendationsHandler. Two states matter: IsInitialized says that the service has answered the
 * start, and until then inventory items wait in a list; m_IsFullyInitialized says that the main
 * menu was reached, and from then on recommendations are heard. Starting quantities are set
 * through SetInventoryItem, later changes are tracked as differences.
 */
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>Leaves the choice of offers to the outside service, and keeps it informed.</summary>
public sealed class OfferEngineFacade(
    IOffers service,
    OfferEngineConfiguration kinds,
    RecommendationsHandler handler,
    StarsManager stars,
    Lifetime lifetime
) : IDezEvoOffersFacade, IInitializableObject, IInitialize
{
    /// <summary>
    /// Filled until the start is answered, and sent once it has succeeded.
    /// </summary>
    private readonly List<InAppOffersInventoryItems> m_WaitingItems = [];
    private bool m_IsFullyInitialized;

    /// <summary>Also after a start that failed: the game must not wait for its offers.</summary>
    public bool IsInitialized { get; private set; }

    public void Initialize() =>
        service.Start(hasStarted =>
        {
            // Must be set before the waiting items are passed on: otherwise
            // AddInitialInventoryItems would add them to the very list it is walking through,
            // which throws.
            IsInitialized = true;
            if (!hasStarted)
                return;
            // The service's level is the player's number of stars, not the level number that the
            // level events carry.
            service.SetLevel(stars.Stars);
            AddInitialInventoryItems(m_WaitingItems);
        });

    public void AddInitialInventoryItems(IEnumerable<InAppOffersInventoryItems> items)
    {
        foreach (var item in items)
        {
            if (IsInitialized)
                service.SetInventoryItem(item.Id, item.Quantity);
            else
                m_WaitingItems.Add(item);
        }
    }

    public void OnEnterMainMenu()
    {
        if (!m_IsFullyInitialized)
        {
            m_IsFullyInitialized = true;
            // Subscribed before "Login" is tracked, so that a recommendation raised by that event
            // is already heard. The flag keeps it to one subscription.
            service.RecommendationsReady.Listen(lifetime, HandleRecommendation);
            Track("Login");
        }
        Track("EnterMainScreen");
    }

    public void OnLevelStart(int level) => Track("LevelStart", ("level", level));

    public void OnLevelWin(int level) => Track("LevelWin", ("level", level));

    public void OnLevelLose(int level) => Track("LevelFail", ("level", level));

    public void OnPurchase(string productId, PurchaseMetadata? metadata)
    {
        // A step of an endless offer is tracked under its own event name with its index; other
        // metadata, or none, gives the plain purchase.
        if (metadata is EndlessIapPurchaseMetadata step)
            Track("CustomRollingPurchase", ("product", productId), ("index", step.PurchaseIndex));
        else
            Track("CustomPurchase", ("product", productId));
    }

    public void OnRecommendationPurchase(long recommendationId) => Track("RecommendationPurchase", ("recommendation", recommendationId));

    public void OnCoinsAdded(int amount) => UpdateBalance(InAppOfferProduct.Coins, amount);

    /// <summary>
    /// Amounts arrive positive from the wallet's removal event, so spending 50 coins is sent as
    /// -50.
    /// </summary>
    public void OnCoinsRemoved(int amount) => UpdateBalance(InAppOfferProduct.Coins, -amount);

    /// <summary>
    /// Only the difference is sent; the total in owned would be counted on top of the balance.
    /// </summary>
    public void OnSkipetsUpdated(int owned, int added) => UpdateBalance(InAppOfferProduct.Skippets, added);

    public void OnCardsAdded(long amount) => UpdateBalance(InAppOfferProduct.Cards, amount);

    public void OnCardsRemoved(long amount) => UpdateBalance(InAppOfferProduct.Cards, -amount);

    public void OnTripleCannonUnlocked() => Unlock(InAppOfferProduct.TrippleCannon);

    public void OnNoAdsUnlocked() => Unlock(InAppOfferProduct.NoAds);

    /// <summary>
    /// The signal comes when the first temporary reason arrives or the last one goes, so +1 and -1
    /// move the balance between 0 and 1.
    /// </summary>
    public void OnSeasonalNoAdsSet(bool active) => UpdateBalance(InAppOfferProduct.SeasonNoAds, active ? 1 : -1);

    public void OnSeasonalUnlockRewardsSet(bool active) => UpdateBalance(InAppOfferProduct.SeasonUnlock, active ? 1 : -1);

    public void CustomTracking(string text) => Track("Custom", ("text", text));

    /// <summary>
    /// Before the first main menu an unlock belongs to the starting stock, so it is set as quantity
    /// 1, and waits with the other items if the service hasn't answered. Afterwards it is a change
    /// of +1.
    /// </summary>
    private void Unlock(InAppOfferProduct kind)
    {
        if (m_IsFullyInitialized)
            UpdateBalance(kind, 1);
        else if (kinds.GetProductInformationFromInAppOfferProduct(kind) is { } information)
            AddInitialInventoryItems([new(information.OfferEngineId, 1)]);
    }

    private void UpdateBalance(InAppOfferProduct kind, long change)
    {
        // Kinds that the configuration doesn't list are dropped without a message.
        if (kinds.GetProductInformationFromInAppOfferProduct(kind) is { } information)
            Track("BalanceUpdate", ("id", information.OfferEngineId), ("change", change));
    }

    /// <summary>
    /// The keys of one call must differ, as ToDictionary throws on a duplicate.
    /// </summary>
    private void Track(string name, params (string Key, object? Value)[] properties) => service.Track(name, properties.ToDictionary());

    private void HandleRecommendation(IReadOnlyList<OfferRecommendation> offers) => handler.HandleRecommendations(offers.Select(ToRecommendation));

    /// <summary>
    /// Missing Items give an empty offer. An id unknown to the configuration yields null
    /// information, but the item keeps its place and quantity.
    /// </summary>
    private Recommendation ToRecommendation(OfferRecommendation offer) =>
        new(
            offer.Id,
            offer.ProductId,
            [.. (offer.Items ?? []).Select(item => new ProductInfo(kinds.GetProductInformationFromId(item.Id), item.Quantity))]
        );
}
