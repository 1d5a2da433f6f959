namespace Tumbrix.Shop;

/// <summary>Offers that come by themselves.</summary>
public sealed class InAppOffersInstaller : Installer
{
    public override void Install(Bindings b) { }
}
