namespace Tumbrix.Shop;

/// <summary>The VIP club.</summary>
public sealed class VipInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<NullVipClub>().Interfaces();
    }
}
