namespace Tumbrix.Shop;

/// <summary>Buys any product, wherever it is sold.</summary>
public sealed class ProductsCheats(ProductsManager products) : IOptionSource
{
    public IEnumerable<DebugOption> Options =>
        products.Products.Select(product => DebugOption.Button($"Buy_{product.Id}", () => products.Buy(product), "Products"));
}
