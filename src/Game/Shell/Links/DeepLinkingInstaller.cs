using Tumbrix.Core;

namespace Tumbrix.Shell;

public sealed class DeepLinkingInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<TumbrixDeepLinkRunner>().Interfaces();
        // After everybody else who waits for the arrival.
        b.Bind<TumbrixOnLaunchDeepLinkRunner>().Interfaces().Order(1);
        b.Bind<DeepLinkManager>().Order(1);
        b.BindDebugPage<DeepLinkCheats>();
    }
}
