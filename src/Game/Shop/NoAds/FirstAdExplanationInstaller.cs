namespace Tumbrix.Shop;

/// <summary>The explanation that comes with the first advert.</summary>
public sealed class FirstAdExplanationInstaller : Installer
{
    public override void Install(Bindings b) { }
}
