/*
 * Binds the services behind the shop, and hands the shop manager its products from "shop/page" and
 * the coins income controller its settings from "shop/coins".
 */
namespace Tumbrix.Shop;

/// <summary>The shop's page and its list of products.</summary>
public sealed class ShopInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<ShopInAppProductsManager>();
        b.Bind<ShopManager>().Interfaces().Self().Args(Content.Get<ShopProductsConfiguration>("shop/page"));
        b.Bind<CoinsIncomeShopProductProgressionController>().Interfaces().Args(Content.Get<CoinsIncomeManagerSettings>("shop/coins"));
        b.Bind<StarterPacks>();
        b.Bind<SpecialCardOffer>().Interfaces();
    }
}
