/*
 * Decides at installation whether the player gets the real prelude or NullPreludeSeasonManager.
 * The tracking, the introduction and the debug page are bound only with the real one.
 */
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>The new player's chapters before his first season.</summary>
public sealed class PreludeSeasonInstaller : Installer
{
    public override void Install(Bindings b)
    {
        var provider = new ConfigurationProvider<PreludeSeasonConfiguration>(b.Get<IRemoteConfig>()).AddToCheatsMenu(b.Get<CheatsManager>());
        b.Instance(PreludeSeasonSettings.Shipped);
        var data = b.Get<PreludeSeasonData>();
        // Must run before the check below, since it may set Finished and so lead to the null
        // manager at once. With the feature off, the saved state isn't touched.
        if (provider.Config.IsFeatureEnabled)
            PassOverIfTooLate(data, b.Get<PlayerData>());
        if (!provider.Config.IsFeatureEnabled || data.Finished)
        {
            b.Bind<NullPreludeSeasonManager>().Interfaces();
            return;
        }
        b.Instance(provider);
        b.Bind<PreludeSeasonTracking>();
        // Also bound as itself, because PreludeSeasonCheats asks for the class and not the
        // interface.
        b.Bind<PreludeSeasonManager>().Interfaces().Self();
        b.Bind<PreludeSeasonManagerUi>().Interfaces();
        b.Bind<PreludeSeasonPresentationSequenceTrigger>().Interfaces();
        b.BindDebugPage<PreludeSeasonCheats>();
    }

    /// <summary>Who is past his first level before the prelude has started for him never gets it.</summary>
    private static void PassOverIfTooLate(PreludeSeasonData data, PlayerData player)
    {
        if (data.Started || data.Finished || player.IsFTUE)
            return;
        // Saved, so the decision also holds at later starts.
        data.Finished = true;
        data.Save();
    }
}
