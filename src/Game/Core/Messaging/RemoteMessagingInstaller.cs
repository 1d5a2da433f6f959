namespace Tumbrix.Core;

/// <summary>Messages in the game, and notifications.</summary>
public sealed class RemoteMessagingInstaller : Installer
{
    public override void Install(Bindings b) { }
}
