using Tumbrix.Core;
using Tumbrix.DevTools;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>The new player's chapters before his first season.</summary>
public sealed class PreludeSeasonInstaller : Installer
{
    public override void Install(Bindings b)
    {
        var provider = new ConfigurationProvider<PreludeSeasonConfiguration>(b.Get<IRemoteConfig>()).AddToCheatsMenu(b.Get<CheatsManager>());
        b.Instance(PreludeSeasonSettings.Shipped);
        if (!provider.Config.IsFeatureEnabled || !IsPreludeSeasonActive(b.Get<PreludeSeasonData>(), b.Get<PlayerData>()))
        {
            b.Bind<NullPreludeSeasonManager>().Interfaces();
            return;
        }
        b.Instance(provider);
        b.Bind<PreludeSeasonTracking>();
        b.Bind<PreludeSeasonManager>().Interfaces().Self();
        b.Bind<PreludeSeasonManagerUi>().Interfaces();
        b.BindDebugPage<PreludeSeasonCheats>();
    }

    /// <summary>Who is past his first level before the prelude has started for him never gets it.</summary>
    private static bool IsPreludeSeasonActive(PreludeSeasonData data, PlayerData player)
    {
        if (data is { Started: false, Finished: false })
        {
            data.Finished = !player.IsFTUE;
            data.Save();
        }
        return !data.Finished;
    }
}
