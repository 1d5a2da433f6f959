/*
 * Connects the game's managers to whichever IDezEvoOffersFacade is bound. Initialize first hands
 * over the stock the player has, then subscribes the facade to later changes, so the facade gets a
 * starting quantity followed by differences. Kinds are translated to the service's ids through
 * OfferEngineConfiguration.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Tells the offers what the player owns, and from then on each change of it. All that it listens to ends with it.</summary>
public sealed class InAppOffersEventsBuilder(
    IDezEvoOffersFacade facade,
    OfferEngineConfiguration kinds,
    CurrencyManager wallet,
    ProductsManager products,
    NoAdsManager noAds,
    SkipetsManager skipets,
    ArmoryManager armory,
    MainMenuSequenceManager arrivals,
    Lifetime lifetime
) : IInitialize
{
    public void Initialize()
    {
        // Must come before the subscriptions, as changes are meant to build on these quantities.
        // Inventory is lazy: a facade that keeps the interface's empty method never causes it to
        // be read.
        facade.AddInitialInventoryItems(Inventory());
        wallet.OnCoinsAdded += facade.OnCoinsAdded;
        wallet.OnCoinsRemoved += facade.OnCoinsRemoved;
        products.OnProductPurchased.Listen(lifetime, facade.OnPurchase);
        noAds.OnPermanentNoAdsSet.Listen(lifetime, facade.OnNoAdsUnlocked);
        noAds.OnTemporalNoAdsChange.Listen(lifetime, facade.OnSeasonalNoAdsSet);
        // One signal feeds two kinds, just as Inventory derives both SeasonNoAds and SeasonUnlock
        // from HasTemporalNoAds.
        noAds.OnTemporalNoAdsChange.Listen(lifetime, facade.OnSeasonalUnlockRewardsSet);
        skipets.OnNbSkipetsUpdated.Listen(lifetime, facade.OnSkipetsUpdated);
        armory.OnCardsCollected.Listen(lifetime, (_, amount) => facade.OnCardsAdded(amount));
        armory.OnCardsConsumed.Listen(lifetime, (_, amount) => facade.OnCardsRemoved(amount));
        armory.OnCardStateChanged.Listen(lifetime, OnCardStateChanged);
        arrivals.Arrived.Listen(lifetime, facade.OnEnterMainMenu);
    }

    /// <summary>
    /// Shared by the starting stock and the later signal, so both agree on when the cannon counts
    /// as unlocked.
    /// </summary>
    private static bool IsUsableTripleCannon(CardData card) => card is { CardTrackingItemType: Item.card_cannon_triple, IsUsable: true };

    private void OnCardStateChanged(CardData card)
    {
        if (IsUsableTripleCannon(card))
            facade.OnTripleCannonUnlocked();
    }

    /// <summary>
    /// Things the player lacks are reported with quantity 0 rather than left out. Card counts are
    /// widened to long before summing, so the total isn't bound to the range of int.
    /// </summary>
    private IEnumerable<InAppOffersInventoryItems> Inventory()
    {
        (InAppOfferProduct, long)[] owned =
        [
            (InAppOfferProduct.Coins, wallet.Coins),
            (InAppOfferProduct.NoAds, noAds.HasPermanentNoAds ? 1 : 0),
            (InAppOfferProduct.SeasonNoAds, noAds.HasTemporalNoAds ? 1 : 0),
            (InAppOfferProduct.SeasonUnlock, noAds.HasTemporalNoAds ? 1 : 0),
            (InAppOfferProduct.Cards, armory.GetUnlockedCards().Sum(card => (long)armory.GetNumberOfCards(card))),
            (InAppOfferProduct.TrippleCannon, armory.Cards.Any(IsUsableTripleCannon) ? 1 : 0),
            (InAppOfferProduct.Skippets, skipets.NbSkipetsOwned),
        ];
        // A kind without an entry in the configuration has no id for the service and is skipped.
        foreach (var (kind, quantity) in owned)
            if (kinds.GetProductInformationFromInAppOfferProduct(kind) is { } information)
                yield return new(information.OfferEngineId, quantity);
    }
}
