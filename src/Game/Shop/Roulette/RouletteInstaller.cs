namespace Tumbrix.Shop;

/// <summary>The wheel of prizes.</summary>
public sealed class RouletteInstaller : Installer
{
    public override void Install(Bindings b) { }
}
