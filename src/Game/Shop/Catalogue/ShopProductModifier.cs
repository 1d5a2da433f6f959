namespace Tumbrix.Shop;

/// <summary>What a feature changes in the shop's list.</summary>
public sealed class ShopProductModifier : Asset
{
    /// <summary>They are only made known; the feature sells them itself.</summary>
    public List<ProductConfig> ProductsToAdd = [];
    public List<ShopProductConfig> ShopProductsToAdd = [],
        ShopProductsToRemove = [];

    public override IEnumerable<string> Validate() => ShopProductsToAdd.Concat(ShopProductsToRemove).SelectMany(product => product.Validate());
}
