/*
 * Binds what packs need: the set of kinds, the store of unopened packs, tracking, the shop, the
 * reward providers and a debug page.
 */
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>Packs of cards: giving and opening them.</summary>
public sealed class BoosterPacksInstaller : Installer
{
    public override void Install(Bindings b)
    {
        // The remote configuration picks the set of kinds. An id that no container has is logged,
        // and the default container is used instead.
        string containerId = b.Get<IRemoteConfig>().Get<ArmoryConfiguration>().CardsPackConfigId;
        b.Instance(Content.Get<BoosterPackConfigsContainerProvider>("packs/containers")!.GetContainer(containerId));
        b.Bind<BoosterPackTracking>();
        b.Bind<ArmoryBoosterPackController>().Interfaces().Self();
        b.Bind<BoosterPacksInShop>().Interfaces();
        b.Bind<CardsPackRewardProvider>().Interfaces();
        b.Bind<EndLevelSequenceBoosterPackRewardProvider>().Interfaces().Self();
        b.Bind<GiveBoosterPackFullScreenPreMainMenuSequenceTrigger>().Interfaces().Self();
        b.BindDebugPage<ArmoryBoosterPackCheats>();
    }
}
