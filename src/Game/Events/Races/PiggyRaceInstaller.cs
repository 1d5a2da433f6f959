/*
 * Binds the race's services, split between those of the running manager and those the game needs
 * besides.
 */
using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>Races and the space race.</summary>
public sealed class PiggyRaceInstaller : EventInstaller<NullPiggyRaceManager, PiggyRaceConfiguration>
{
    protected override void InstallManager(Bindings b)
    {
        b.Bind<PiggyRaceTracking>();
        b.Bind<PiggyRaceLifecycle>();
        b.Bind<PiggyRaceManager>().Interfaces().Self();
        b.Bind<RacePresenter>().Interfaces();
        b.BindDebugPage<PiggyRaceCheats>();
    }

    protected override void InstallGameDependencies(Bindings b)
    {
        // NullPiggyRaceManager takes this too, to cancel what was scheduled.
        b.Bind<PiggyRaceNotifications>();
        b.Bind<PiggyRaceBackendManager>();
    }
}
