/*
 * Holds what one place of the daily cards offers and, between CreateView and DestroyView, the tile
 * that shows it. The manager fills it through SetData, with or without a tile, since a new tile
 * reads the current data in its Init.
 */
using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>One place of the daily cards. Without a card it shows nothing.</summary>
public sealed class ShopCardOffer(ShopElementConfig shopConfig) : IShopElement
{
    private CardsOfferItem? m_View;

    /// <summary>
    /// For a filled place this is the very object in ShopCardsOfferData.Cards, so a Purchased set
    /// on it is saved with that list.
    /// </summary>
    public CardOfferData Data { get; private set; } = new();

    public CardData? CardData { get; private set; }

    public int Amount => Data.Amount;

    public int Price => Data.Price;

    public bool Purchased => Data.Purchased;

    public EShopSection ShopSection => shopConfig.ShopSection;

    public int OrderInSection => 0;

    public void SetData(CardOfferData data, CardData? card)
    {
        Data = data;
        CardData = card;
        RefreshView();
    }

    public void CreateView(Instantiator instantiator, ShopScreen shopScreen, Thing root, ShopSectionView? section, Action purchaseSuccessCallback)
    {
        m_View = instantiator.Create(shopConfig.View, root);
        m_View.Init(this, shopScreen, purchaseSuccessCallback);
    }

    public void DestroyView()
    {
        m_View?.Destroy();
        m_View = null;
    }

    public void RefreshView() => m_View?.Refresh();
}
