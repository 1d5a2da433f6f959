using Tumbrix.DevTools;
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class SeasonsInstaller : EventInstaller<NullSeasonsManager, SeasonsConfiguration>
{
    protected override void InstallManager(Bindings b)
    {
        b.Bind<SeasonsTracker>();
        b.Bind<SeasonsManager>().Interfaces().Self().Args(Content.Get<SeasonsManagerSettings>("seasons/seasons"));
        b.Bind<Sequences>().Interfaces();
        b.BindDebugPage<SeasonCheats>();
    }

    protected override void InstallGameDependencies(Bindings b)
    {
        b.Bind<SeasonsEventsCommunicator>();
        b.Bind<SeasonPointsRewardProvider>().Interfaces();
        b.Bind<SeasonPremiumPassRewardProvider>().Interfaces();
    }

    private sealed class Sequences(MainMenuSequenceManager sequences, Instantiator instantiator) : IInitialize
    {
        public void Initialize()
        {
            sequences.AddPreMainMenuSequence(instantiator.New<SeasonsShowSummaryMainMenuSequenceTrigger>());
            sequences.AddPreMainMenuSequence(instantiator.New<ShowEndSeasonPromoMainMenuSequenceTrigger>());
            sequences.AddPreMainMenuSequence(instantiator.New<ShowNewSeasonPopupSequenceTrigger>());
        }
    }
}
