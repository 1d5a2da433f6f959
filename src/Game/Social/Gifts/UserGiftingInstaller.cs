using Tumbrix.Core;

namespace Tumbrix.Social;

/// <summary>Gifts that the server keeps for the player.</summary>
public sealed class UserGiftingInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<UserGiftingManager>();
        b.Bind<UserGiftingSequence>().Interfaces();
        b.BindDebugPage<UserGiftingCheats>();
    }
}
