namespace Tumbrix.Meta;

/// <summary>The city that follows the bases.</summary>
public sealed class CityInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<NullCity>().Interfaces();
    }
}
