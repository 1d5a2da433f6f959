/*
 * Hands out the shop's page as one sorted list. Features add their own elements here, while
 * products, and the modifiers that change them, go on to ShopInAppProductsManager.
 */
namespace Tumbrix.Shop;

/// <summary>What the shop's page shows, in its order: the products, and what features put beside them.</summary>
public sealed class ShopManager(ShopProductsConfiguration settings, ShopInAppProductsManager products) : IInitialize
{
    private readonly List<IShopElement> m_ShopElements = [];

    void IInitialize.Initialize() => Init();

    public void Init() => products.Init(settings.ShopProducts);

    public void AddShopElement(IShopElement element) => m_ShopElements.Add(element);

    public void RemoveShopElement(IShopElement element) => m_ShopElements.Remove(element);

    public void ApplyProductsModifier(ShopProductModifier modifier) => products.ApplyProductsModifier(modifier);

    public void UnApplyProductsModifier(ShopProductModifier modifier) => products.UnapplyProductsModifier(modifier);

    /// <summary>
    /// Builds a new list on each call. Section index times 100 plus the order in the section gives
    /// the place: index 2 with order 5 stands at 205. The sort is stable, so on a tie a feature's
    /// element comes before a product.
    /// </summary>
    public List<IShopElement> GetShopElements() =>
        [.. m_ShopElements.Concat(products.GetShopProducts()).Order(Comparer<IShopElement>.Create(settings.GetProductsOrder))];

    public ShopSectionForType? GetSectionView(EShopSection section) => settings.GetSectionView(section);
}
