/*
 * Binds the daily cards' manager as itself and by its interfaces, with its settings asset as an
 * argument, and a debug page that can draw new cards at once.
 */
using Tumbrix.Core;

namespace Tumbrix.Shop;

/// <summary>The shop's daily cards.</summary>
public sealed class ShopCardsOfferInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<ShopCardsOfferManager>().Interfaces().Self().Args(Content.Get<ShopCardsOfferSettings>("shop/daily-cards"));
        b.BindDebugPage<CardsOfferCheats>();
    }
}

public sealed class CardsOfferCheats(ShopCardsOfferManager offers)
{
    public void GenerateNewOffer() => offers.GenerateNewOffer();
}
