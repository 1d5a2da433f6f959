namespace Tumbrix.Events;

/// <summary>The tier above the leagues, and its letters.</summary>
public sealed class GodTierInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<NullGodTierManager>().Interfaces();
    }
}
