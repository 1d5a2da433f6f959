/*
 * Binds the tickets' manager, their reward provider under its interfaces, and the cheats.
 */
using Tumbrix.Core;

namespace Tumbrix.Shop;

public sealed class SkipetsInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<SkipetsManager>();
        b.Bind<SkipetsRewardProvider>().Interfaces();
        b.BindDebugPage<SkipetsCheats>();
    }
}
