using Tumbrix.Core;

namespace Tumbrix.Shop;

/// <summary>Interstitials and banners, and what spares the player both.</summary>
public sealed class AdsInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<LobbarGravlo>();
        b.Bind<AggregatedAdTracker>().Interfaces();
        b.Bind<NoAdsManager>();
        b.Bind<NoAdsRewardProvider>().Interfaces();
        b.BindDebugPage<NoAdsCheats>();
    }
}
