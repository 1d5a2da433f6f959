/*
 * Stores the current daily cards, the time they came and the ids already offered. When two states
 * are merged, the one with the later OfferTime wins whole; with equal times the other's lists are
 * taken, but a card bought in either stays bought.
 */
using Tumbrix.Data;

namespace Tumbrix.Shop;

/// <summary>Cards that the shop sells at the moment.</summary>
public sealed class ShopCardsOfferData : BaseData
{
    /// <summary>When these came.</summary>
    public DateTime OfferTime;

    public List<CardOfferData> Cards = [];

    /// <summary>They don't come again before all others have.</summary>
    public List<int> OfferedCardIds = [];

    public override void InitFromDefaults()
    {
        Cards = [];
        OfferedCardIds = [];
    }

    public override void MergeWith(BaseData other)
    {
        if (other is ShopCardsOfferData o && o.OfferTime >= OfferTime)
        {
            // Must run before Cards is replaced, as it reads the own marks: card 7, bought here
            // but not in the other, ends as bought.
            if (o.OfferTime == OfferTime)
                o.Cards.ForEach(card => card.Purchased |= Cards.Exists(own => own.CardDataId == card.CardDataId && own.Purchased));
            OfferTime = o.OfferTime;
            Cards = o.Cards;
            OfferedCardIds = o.OfferedCardIds;
        }
    }
}

public sealed class CardOfferData
{
    public int CardDataId,
        Price;
    public bool Purchased;
    public int Amount;
}
