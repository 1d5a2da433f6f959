/*
 * Binds the wheel's manager, with its remote config and its slots asset passed in as arguments,
 * and a debug page that can end the cooldown.
 */
using Tumbrix.Core;

namespace Tumbrix.Armory;

/// <summary>The wheel of prizes.</summary>
public sealed class RouletteInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<RouletteManager>()
            .Args(b.Get<IRemoteConfig>().Get<RouletteRemoteConfig>(), Content.Get<RouletteConfig>("packs/roulette"))
            .Interfaces()
            .Self();
        b.BindDebugPage<RouletteCheats>();
    }
}

public sealed class RouletteCheats(RouletteManager roulette)
{
    public void MakeWheelReady() => roulette.CHEAT_EndCoolDown();
}
