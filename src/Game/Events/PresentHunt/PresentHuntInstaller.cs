/*
 * Binds the hunt's services, its main menu trigger and its debug page.
 */
using Tumbrix.Battle;
using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>The present hunt.</summary>
public sealed class PresentHuntInstaller : EventInstaller<NullPresentHuntEvent, PresentHuntConfiguration>
{
    protected override void InstallManager(Bindings b)
    {
        // One table goes to both collector and event, so they measure the current box by the same
        // rows.
        var rewards = Content.Get<PresentHuntRewardsConfig>("present-hunt/rewards")!;
        b.Bind<PresentHuntTracking>();
        b.Bind<PresentHuntResourcesCollector>().Args(rewards, Content.Get<ResourcesGateCollectionSettings>("present-hunt/sweets"));
        // Also bound as its own class, which PresentHuntCheats asks for.
        b.Bind<PresentHuntEvent>().Interfaces().Self().Args(rewards);
        b.Bind<PresentHuntSummaryMainMenuSequenceTrigger>().Interfaces();
        b.BindDebugPage<PresentHuntCheats>();
    }

    protected override void InstallGameDependencies(Bindings b) => b.Bind<PresentHuntRewardProvider>().Interfaces();
}
