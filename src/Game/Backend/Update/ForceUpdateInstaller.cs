namespace Tumbrix.Backend;

/// <summary>The popups that ask for a newer game. The second boot is the first to ask for the manager, so the check follows the sign-in.</summary>
public sealed class ForceUpdateInstaller : Installer
{
    public override void Install(Bindings b) => b.Bind<ForceUpdateManager>().Interfaces().Self();
}
