/*
 * Registers what the season needs, in two groups: the manager with its tracker, menu sequences and
 * debug page, and the communicator with the reward providers.
 */
using Tumbrix.Core;

namespace Tumbrix.Events;

public sealed class SeasonsInstaller : EventInstaller<NullSeasonsManager, SeasonsConfiguration>
{
    protected override void InstallManager(Bindings b)
    {
        b.Bind<SeasonsTracker>();
        // Bound as itself too, since the internal CHEAT_ methods can't be reached through an
        // interface.
        b.Bind<SeasonsManager>().Interfaces().Self().Args(Content.Get<SeasonsManagerSettings>("seasons/seasons"));
        b.Bind<SeasonsShowSummaryMainMenuSequenceTrigger>().Interfaces();
        b.Bind<ShowEndSeasonPromoMainMenuSequenceTrigger>().Interfaces();
        b.Bind<ShowNewSeasonPopupSequenceTrigger>().Interfaces();
        b.BindDebugPage<SeasonCheats>();
    }

    protected override void InstallGameDependencies(Bindings b)
    {
        b.Bind<SeasonsEventsCommunicator>();
        b.Bind<SeasonPointsRewardProvider>().Interfaces();
        b.Bind<SeasonPremiumPassRewardProvider>().Interfaces();
    }
}
