using Tumbrix.Core;

namespace Tumbrix.Shop;

/// <summary>What keeps a player from playing offline, where that is wanted.</summary>
public sealed class OfflineModeInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<OfflineModeDetector>().Interfaces().Self().Args(new ConfigurationProvider<OfflineModeConfiguration>(b.Get<IRemoteConfig>()));
        b.BindDebugPage<OfflineModeDetectorCheats>();
    }
}
