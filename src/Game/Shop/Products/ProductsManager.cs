using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>Knows every product, tells whether it can still be sold, and gives what it holds. Whoever sells something sells it here.</summary>
public sealed class ProductsManager(
    DefaultProducts defaultProducts,
    RewardsManager rewards,
    InventoryManager inventory,
    IAPData data,
    IDateTimeProvider clock,
    IStore store,
    IAnalytics analytics
)
{
    private const double DoubleTapSeconds = 0.5;

    private readonly List<ProductConfig> m_Products = defaultProducts.GetProducts();
    private (string Id, double At) m_LastPurchase = ("", 0);

    /// <summary>With the id of one that was not known before.</summary>
    public event Action<string>? OnNewProductsAdded;

    /// <summary>With the product's id, after everything has been given.</summary>
    public Signal<string, PurchaseMetadata?> OnProductPurchased { get; } = new();

    public IReadOnlyList<ProductConfig> Products => m_Products;

    /// <param name="id">In lower case.</param>
    public ProductConfig? GetProductConfigById(string id) => m_Products.Find(product => product.IsSameProduct(id));

    /// <summary>Looks up a product that ought to be there.</summary>
    public ProductConfig? GetShopProductConfig(string productId)
    {
        var product = GetProductConfigById(productId);
        if (product is null)
            ZorvicLogger.LogError($"ProductsManager::GetShopProduct product {productId} not registered in products");
        return product;
    }

    /// <summary>For one that has no file. It takes the place of one with the same id.</summary>
    public void AddProductConfig(ProductConfig productConfig)
    {
        int place = m_Products.FindIndex(productConfig.IsSameProduct);
        if (place >= 0)
        {
            m_Products[place] = productConfig;
            return;
        }
        m_Products.Add(productConfig);
        OnNewProductsAdded?.Invoke(productConfig.Id);
    }

    /// <summary>What stands on its button; empty while the store names no price.</summary>
    public string GetLocalizedPrice(ProductConfig productConfig) => store.Price(productConfig.Id, productConfig.TierPrice).Text;

    public bool CanBePurchased(ProductConfig productConfig)
    {
        if (productConfig.SoldOnce && inventory.IsProductPurchased(productConfig.Id))
            return false;
        var kinds = productConfig.Rewards.ToLookup(reward => reward.ProductRewardType);
        if (kinds.Contains(EProductRewardType.Unique))
            return !kinds[EProductRewardType.Unique].Any(rewards.IsOwned);
        return !kinds.Contains(EProductRewardType.NonConsumable) || !kinds[EProductRewardType.NonConsumable].All(rewards.IsOwned);
    }

    /// <summary>The player has pressed a price. False, with nothing given, for what can't be sold any more and for the second half of a double tap.</summary>
    public bool Buy(ProductConfig productConfig, PurchaseMetadata? metadata = null)
    {
        bool isDoubleTap = productConfig.IsSameProduct(m_LastPurchase.Id) && Time.RealNow - m_LastPurchase.At < DoubleTapSeconds;
        if (isDoubleTap || !CanBePurchased(productConfig))
            return false;
        m_LastPurchase = (productConfig.Id, Time.RealNow);
        var price = store.Price(productConfig.Id, productConfig.TierPrice);
        var info = new ProductGrantInfo(productConfig.Id, price.Amount, price.Currency, Guid.NewGuid().ToString("N"));
        analytics.Purchase(info.ProductId, info.CurrencyCode, info.LocalizedPrice, info.TransactionId);
        GiveProductRewards(productConfig, info, metadata);
        Sound.Post("purchase");
        return true;
    }

    public void GiveProductRewards(ProductConfig productConfig, ProductGrantInfo grantInfo, PurchaseMetadata? metadata = null)
    {
        foreach (var reward in productConfig.Rewards)
            rewards.GiveRewardFromPurchase(reward, (float)grantInfo.LocalizedPrice / productConfig.Rewards.Count, grantInfo);
        rewards.GiveNoadsPurchaseReward(grantInfo);
        Record(grantInfo, productConfig.TierPrice, metadata);
    }

    /// <summary>A product that nobody knows gives nothing, but its purchase is remembered.</summary>
    public void GiveProductRewards(ProductGrantInfo grantInfo, PurchaseMetadata? metadata = null)
    {
        if (GetShopProductConfig(grantInfo.ProductId) is { } product)
        {
            GiveProductRewards(product, grantInfo, metadata);
            return;
        }
        ZorvicLogger.LogError($"Something went wrong getting {grantInfo.ProductId} product, we'll use 0 as tier prize");
        Record(grantInfo, 0, metadata);
    }

    private void Record(ProductGrantInfo info, double tierPrice, PurchaseMetadata? metadata)
    {
        data.AddProduct(info.TransactionId, info.ProductId, tierPrice, info.LocalizedPrice, info.CurrencyCode, clock.Now);
        inventory.AddProductToInventory(info.ProductId);
        try
        {
            OnProductPurchased.Invoke(info.ProductId, metadata);
        }
        // The seller still has to show what was given.
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }
}
