namespace Tumbrix.Backend;

/// <summary>Asks for an update, before the game goes on.</summary>
public sealed class ForceUpdateInstaller : Installer
{
    public override void Install(Bindings b) { }
}
