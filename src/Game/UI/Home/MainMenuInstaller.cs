/*
 * Registers what the main menu's screens have injected, such as the play door and the sequence
 * runners.
 */
using Tumbrix.Core;

namespace Tumbrix.UI;

/// <summary>The main menu and what features hook into.</summary>
public sealed class MainMenuInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<MainMenuSequenceManager>();
        b.Bind<HomeScreenSequenceRunner>();
        b.Bind<PlayDoor>();
        b.Bind<DiskFullNotice>().Interfaces();
        // Binds the Config itself, not its provider, so classes can inject NewFooterConfiguration
        // directly.
        b.Instance(new ConfigurationProvider<NewFooterConfiguration>(b.Get<IRemoteConfig>()).AddToCheatsMenu(b.Get<CheatsManager>()).Config);
    }
}
