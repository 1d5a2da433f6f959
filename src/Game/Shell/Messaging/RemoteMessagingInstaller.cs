namespace Tumbrix.Shell;

/// <summary>In-app messages. No build carries a push service, so they reach nobody.</summary>
public sealed class RemoteMessagingInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<NullRemoteMessagingFacade>().Interfaces();
        b.Bind<InAppMessagesManager>().Eager();
    }
}
