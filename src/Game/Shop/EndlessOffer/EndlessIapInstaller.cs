namespace Tumbrix.Shop;

/// <summary>The offer that goes on step by step.</summary>
public sealed class EndlessIapInstaller : Installer
{
    public override void Install(Bindings b) { }
}
