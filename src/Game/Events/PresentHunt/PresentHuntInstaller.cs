namespace Tumbrix.Events;

/// <summary>The present hunt.</summary>
public sealed class PresentHuntInstaller : Installer
{
    public override void Install(Bindings b) { }
}
