/*
 * Keeps the list of products on show in the shop. Init fills it from the configs and then applies
 * the modifiers that came earlier; from then on modifiers change it directly. A product gets in
 * only if CanBeShownInStore allows it, and leaves after a purchase that ends this. Removal goes by
 * product id and leaves the config registered in ProductsManager.
 */
namespace Tumbrix.Shop;

/// <summary>The products that the shop lists. Changes that come before the list is made wait for it.</summary>
public sealed class ShopInAppProductsManager
{
    private readonly ProductsManager m_ProductsManager;
    private readonly List<ShopProduct> m_ShopProducts = [];
    private readonly List<ShopProductModifier> m_Modifiers = [];
    private bool m_ListInitialized;

    public ShopInAppProductsManager(ProductsManager productsManager, Lifetime lifetime)
    {
        m_ProductsManager = productsManager;
        productsManager.OnProductPurchased.Listen(lifetime, (id, _) =>
            m_ShopProducts.RemoveAll(x => x.Id == id && !CanBeShownInStore(x.ShopProductConfig))
        );
    }

    public void Init(List<ShopProductConfig> productConfigs)
    {
        // Set before the waiting modifiers are applied: ApplyProductsModifier would otherwise add
        // them to m_Modifiers again while ForEach walks that list, which throws.
        m_ListInitialized = true;
        productConfigs.ForEach(AddShopProduct);
        m_Modifiers.ForEach(ApplyProductsModifier);
        m_Modifiers.Clear();
    }

    /// <summary>
    /// Registers the config even when the product can't be listed now.
    /// </summary>
    public void AddShopProduct(ShopProductConfig config)
    {
        m_ProductsManager.AddProductConfig(config.ProductConfig);
        if (CanBeShownInStore(config))
            m_ShopProducts.Add(new(config, m_ProductsManager));
    }

    public void RemoveShopProductConfig(ShopProductConfig config) => m_ShopProducts.RemoveAll(product => product.Id == config.ProductConfig.Id);

    public bool CanBeShownInStore(ShopProductConfig config) =>
        config.ShowEvenCannotBePurchased || m_ProductsManager.CanBePurchased(config.ProductConfig);

    /// <summary>
    /// Checks again, because a product that was for sale when it was listed may not be any more.
    /// </summary>
    public List<ShopProduct> GetShopProducts() => m_ShopProducts.FindAll(product => CanBeShownInStore(product.ShopProductConfig));

    public ShopProduct? GetShopProduct(ProductConfig config) => m_ShopProducts.Find(product => product.Id == config.Id);

    /// <summary>Also those that can't be sold any more.</summary>
    public List<ShopProduct> GetProductsBySection(EShopSection section) => m_ShopProducts.FindAll(product => product.ShopSection == section);

    /// <summary>The first one that is still for sale.</summary>
    public ShopProduct? GetSpecialOffer() => GetShopProducts().Find(product => product.ShopSection == EShopSection.SpecialOffer);

    public void ApplyProductsModifier(ShopProductModifier modifier)
    {
        if (!m_ListInitialized)
        {
            m_Modifiers.Add(modifier);
            return;
        }
        // Removes first, so that a modifier can replace a product by one with the same id; the
        // other way round the new one would go too.
        modifier.ShopProductsToRemove.ForEach(RemoveShopProductConfig);
        modifier.ShopProductsToAdd.ForEach(AddShopProduct);
        modifier.ProductsToAdd.ForEach(m_ProductsManager.AddProductConfig);
    }

    public void UnapplyProductsModifier(ShopProductModifier modifier)
    {
        if (!m_ListInitialized)
        {
            // Init hasn't applied it yet, so taking it off the waiting list undoes it whole.
            m_Modifiers.Remove(modifier);
            return;
        }
        // Passes the same check as a new product, so one that can't be shown any more doesn't come
        // back.
        modifier.ShopProductsToRemove.ForEach(AddShopProduct);
        modifier.ShopProductsToAdd.ForEach(RemoveShopProductConfig);
    }
}
