/*
 * Binds the services that let rewards and payments fly, the listener that gives stars for
 * building, and a debug page.
 */
using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>How rewards are shown.</summary>
public sealed class RewardViewsInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<RewardsEmitter>();
        b.Bind<ParticlesEmissionManager>();
        b.Bind<UnlockReceivers>();
        b.Bind<DioramaStarsEventListener>();
        b.BindDebugPage<RewardsCheats>();
    }
}
