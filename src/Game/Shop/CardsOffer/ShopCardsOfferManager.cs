using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>Sells copies of a few of the player's cards for coins, each once, and other cards when the time is up.</summary>
public sealed class ShopCardsOfferManager(
    ShopCardsOfferSettings settings,
    ShopCardsOfferData data,
    ArmoryManager armory,
    CurrencyManager currency,
    ShopManager shop,
    IDateTimeProvider clock
) : IInitialize, ITick
{
    private readonly List<ShopCardOffer> m_CardOffers = [];

    public IReadOnlyList<ShopCardOffer> CardOffers => m_CardOffers;

    public TimeSpan RemainingTime => Duration - (clock.Now - data.OfferTime);

    private TimeSpan Duration => TimeSpan.FromSeconds(settings.OfferDuration);

    void IInitialize.Initialize()
    {
        for (int i = 0; i < settings.CardsToOffer; i++)
        {
            m_CardOffers.Add(new(settings.ShopElementConfig));
            shop.AddShopElement(m_CardOffers[i]);
        }
        InitFromData();
    }

    void ITick.Tick()
    {
        // Also after a clock that was ahead.
        if (RemainingTime <= TimeSpan.Zero || RemainingTime > Duration)
            GenerateNewOffer();
    }

    public bool CanPurchase(ShopCardOffer offer) => offer is { CardData: not null, Purchased: false } && currency.Coins >= offer.Price;

    public bool BuyCard(ShopCardOffer offer)
    {
        if (!CanPurchase(offer))
            return false;
        var card = offer.CardData!;
        offer.Data.Purchased = true;
        currency.RemoveCoins(offer.Price, EGameLocation.shop, card.CardTrackingName);
        armory.AddCards(card.Id, offer.Amount, EGameLocation.shop, EconomyTracking.GetCoinsCostParams(offer.Price));
        data.Save();
        return true;
    }

    public void GenerateNewOffer()
    {
        var now = clock.Now;
        var values = settings.CardOfferValuesByTiers[Math.Clamp(armory.HighestCardTier, 0, settings.CardOfferValuesByTiers.Count - 1)];
        // With dice of its own: the time may be up in the middle of a battle, which must go on as it would have.
        int[] ids = [.. DrawCards(new Random((int)now.Ticks))];
        data.Cards =
        [
            .. ids.Select(id => new CardOfferData
            {
                CardDataId = id,
                Price = values.Price,
                Amount = values.Amount,
            }),
        ];
        data.OfferedCardIds.AddRange(ids);
        // However late the player comes, the offers keep their rhythm.
        data.OfferTime = now.AddTicks(-(((now - data.OfferTime).Ticks % Duration.Ticks + Duration.Ticks) % Duration.Ticks));
        data.Save();
        InitFromData();
    }

    /// <summary>Cards at their last level only fill up: nobody needs their copies.</summary>
    private IEnumerable<int> DrawCards(Random dice)
    {
        var cards = armory.GetUnlockedCards().ToLookup(card => card.IsMaxLevel, card => card.Id);
        if (cards[false].Except(data.OfferedCardIds).Count() < settings.CardsToOffer)
            data.OfferedCardIds.Clear();
        int[] wanted = [.. cards[false].Except(data.OfferedCardIds)],
            finished = [.. cards[true]];
        dice.Shuffle(wanted);
        dice.Shuffle(finished);
        return wanted.Concat(finished).Take(settings.CardsToOffer);
    }

    private void InitFromData()
    {
        for (int i = 0; i < m_CardOffers.Count; i++)
        {
            var offer = data.Cards.ElementAtOrDefault(i);
            m_CardOffers[i].SetData(offer ?? new(), offer is null ? null : armory.GetCard(offer.CardDataId));
        }
    }
}
