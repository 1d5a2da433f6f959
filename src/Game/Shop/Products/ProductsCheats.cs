using Tumbrix.Core;

namespace Tumbrix.Shop;

/// <summary>Buys any product, wherever it is sold.</summary>
public sealed class ProductsCheats(CheatsManager cheats, ProductsManager products) : IOptionSource, IInitialize, IDisposable
{
    public IEnumerable<DebugOption> Options =>
        products.Products.Select(product => DebugOption.Button($"Buy_{product.Id}", () => products.Buy(product), "Products"));

    void IInitialize.Initialize() => cheats.AddDebugPanelOption(this);

    void IDisposable.Dispose() => cheats.RemoveDebugPanelOption(this);
}
