/*
 * Shows one ShopCardOffer as a tile and sells it. ShopCardOffer creates the tile, calls Init, and
 * calls Refresh when it gets new data; a change of coins redraws only the price. A press on the
 * price button leads to Buy, which first completes the purchase in ShopCardsOfferManager, then
 * plays the spending of the coins, and only after that runs the callback and the card's particles.
 */
using Tumbrix.Armory;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>A daily card on its tile.</summary>
public sealed class CardsOfferItem : Component
{
    private const int MostParticles = 100;

    [Inject]
    private ShopCardsOfferManager m_ShopCardsOfferManager = null!;

    [Inject]
    private CurrencyManager m_Currency = null!;

    [Inject]
    private RewardsEmitter m_RewardsEmitter = null!;

    [Inject]
    private RewardsManager m_RewardsManager = null!;

    private Panel m_Plate = null!;
    private CardVisual m_Card = null!;
    private Text m_Amount = null!;
    private PriceButton m_Buy = null!;
    /// <summary>
    /// Has the size and place of m_Buy; Refresh keeps just one of the two active.
    /// </summary>
    private PurchasedMark m_Purchased = null!;
    private ShopCardOffer m_ShopCardOffer = null!;

    protected override void Build(Builder b) =>
        b.Panel(out m_Plate, "plate")
            .Use(out m_Card, new Template<CardVisual>(card => card.ShowsName = false), card =>
            {
                card.Rect.Anchored = new(0, 52);
                card.Scale = new(0.84f);
            })
            .Label(out m_Amount, "section", "", size: new(190, 60), at: new(0, -26))
            .PriceButton(out m_Buy, ShopProductTile.PriceSize, ShopProductTile.PricePlace, Align.Bottom)
            .Piece(out m_Purchased, null, ShopProductTile.PriceSize, ShopProductTile.PricePlace, Align.Bottom);

    public void Init(ShopCardOffer shopCardOffer, ShopScreen shopScreen, Action purchaseSuccessCallback)
    {
        m_ShopCardOffer = shopCardOffer;
        // Each call adds another handler, so Init is meant for once per tile.
        m_Buy.Clicked += () => Buy(shopScreen.SpendCurrencyDisplay, purchaseSuccessCallback);
        Refresh();
        m_Currency.OnCoinsChanged.Listen(this, RefreshPrice);
    }

    public void Refresh()
    {
        var offer = m_ShopCardOffer;
        // A place without a card hides its tile; a later SetData with a card shows it again.
        Active = offer.CardData is not null;
        if (offer.CardData is not { } card)
            return;
        m_Card.Setup(card, selected: false, showLevel: true, modifyByTier: true);
        m_Amount.Value = "x" + NumberAbbreviation.SimpleFormat(offer.Amount);
        m_Plate.Style = offer.Purchased ? "plate-own" : "plate";
        m_Purchased.Active = offer.Purchased;
        m_Buy.Active = !offer.Purchased;
        RefreshPrice();
    }

    /// <summary>Coins that still fly to another card are no longer there for this one. A card that was just bought waits for its own.</summary>
    private void RefreshPrice()
    {
        if (!m_ShopCardOffer.Purchased)
            m_Buy.ShowCoins(m_ShopCardOffer.Price, m_ShopCardsOfferManager.CanPurchase(m_ShopCardOffer));
    }

    private void Buy(SpendCurrencyDisplay coins, Action onPurchased)
    {
        var offer = m_ShopCardOffer;
        // Takes the coins and grants the copies; all below is only show. It is false for a card
        // already sold or too few coins, and then nothing is played.
        if (!m_ShopCardsOfferManager.BuyCard(offer))
            return;
        var copies = m_RewardsManager.Rewards.OfType<CardRewardType>().First(type => type.CardConfig.Id == offer.CardData!.Id);
        coins.EmitSpending(m_Buy.Rect.Center, offer.Price, onAllParticlesDone: () =>
        {
            // The tile may be destroyed while the coins fly. The purchase is saved by then, so
            // only the show is dropped.
            if (!Alive)
                return;
            onPurchased();
            m_Card.PunchScale(new(0.1f), 0.3f, 1);
            // Of 250 copies only 100 fly, but BuyCard has already granted all 250.
            m_RewardsEmitter.EmitParticles(copies, Math.Min(offer.Amount, MostParticles), m_Card.Position);
        });
    }
}
