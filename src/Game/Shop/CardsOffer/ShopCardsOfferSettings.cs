/*
 * Tells ShopCardsOfferManager how many cards to offer, for how long, at what amount and price, and
 * with which tile.
 */
namespace Tumbrix.Shop;

public sealed class ShopCardsOfferSettings : Asset
{
    /// <summary>In seconds. One that divides a day renews the cards at the same times every day.</summary>
    public int OfferDuration;
    public int CardsToOffer;
    /// <summary>
    /// Indexed by the player's highest card tier, clamped to the list: with 3 entries, tier 5 uses
    /// index 2.
    /// </summary>
    public List<CardOfferValuesByTier> CardOfferValuesByTiers = [];
    public ShopElementConfig ShopElementConfig = new();

    public override IEnumerable<string> Validate()
    {
        // The manager takes a remainder by the duration, so 0 would divide by zero; without a tier
        // its Math.Clamp would get -1 as the upper bound and throw.
        if (OfferDuration <= 0 || CardsToOffer <= 0 || CardOfferValuesByTiers.Count == 0)
            yield return "needs a duration, a number of cards, and the values of one tier at least";
    }
}

public sealed class CardOfferValuesByTier
{
    public int Amount,
        Price;
}

public sealed class ShopElementConfig
{
    public EShopSection ShopSection = EShopSection.DailyCards;
    public ITemplate<CardsOfferItem> View = new Template<CardsOfferItem>();
}
