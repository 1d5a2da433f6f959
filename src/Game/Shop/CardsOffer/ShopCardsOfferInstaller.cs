namespace Tumbrix.Shop;

/// <summary>The shop's daily cards.</summary>
public sealed class ShopCardsOfferInstaller : Installer
{
    public override void Install(Bindings b) { }
}
