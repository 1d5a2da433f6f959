/*
 * Binds the products' manager with the catalogue from products/all, and its cheats as a debug
 * page.
 */
using Tumbrix.Core;

namespace Tumbrix.Shop;

public sealed class ProductsInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<ProductsManager>().Args(Content.Get<DefaultProducts>("products/all"));
        b.BindDebugPage<ProductsCheats>();
    }
}
