/*
 * Binds PowerUpsManager with its settings asset as an argument, and the cheats as a debug page.
 */
using Tumbrix.Core;

namespace Tumbrix.Battle;

public sealed class PowerUpsInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<PowerUpsManager>().Args(Content.Get<PowerUpsManagerSettings>("power-ups/settings"));
        b.BindDebugPage<PowerUpsCheats>();
    }
}
