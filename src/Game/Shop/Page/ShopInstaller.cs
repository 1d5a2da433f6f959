namespace Tumbrix.Shop;

/// <summary>The shop's page and its list of products.</summary>
public sealed class ShopInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<NullShopProductProgression>().Interfaces();
    }
}
