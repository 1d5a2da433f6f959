using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>A product as the shop and its popups show it.</summary>
public sealed class ShopProduct(ShopProductConfig config, ProductsManager products) : IShopElement
{
    private ShopProductViewBase? m_ProductView;

    public ShopProductConfig ShopProductConfig => config;

    public string Id => config.ProductConfig.Id;

    public ProductLabel Label => config.Label;

    public EShopSection ShopSection => config.ShopSection;

    public int OrderInSection => config.OrderInShopSection;

    public IReadOnlyList<ShopItem> Items { get; } =
    [.. config.VisualRewards.Zip(config.ProductConfig.Rewards, (view, reward) => new ShopItem(view, reward))];

    public string LocalizedPrice => products.GetLocalizedPrice(config.ProductConfig);

    /// <summary>The first card that it unlocks, if any.</summary>
    public CardConfig? UnlockedCard => Items.Select(item => item.Reward.RewardTypeDef).OfType<UnlockCardRewardType>().FirstOrDefault()?.CardConfig;

    /// <summary>False, with nothing given, when it is sold out or was pressed twice.</summary>
    public bool Buy() => products.Buy(config.ProductConfig);

    public void CreateView(Instantiator instantiator, ShopScreen shopScreen, Thing root, ShopSectionView? section, Action purchaseSuccessCallback)
    {
        m_ProductView = instantiator.Create(config.View, root);
        m_ProductView.Initialize(this, section, purchaseSuccessCallback);
    }

    public void DestroyView()
    {
        m_ProductView?.Destroy();
        m_ProductView = null;
    }

    public void RefreshView() => m_ProductView?.Refresh();
}
