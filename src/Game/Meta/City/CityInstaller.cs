namespace Tumbrix.Meta;

/// <summary>The city that follows the bases. Its rules are always bound: whether the player lives there, <see cref="MetaProgress"/> decides.</summary>
public sealed class CityInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Instance(Content.Get<CitySettings>("city/settings")!);
        b.Instance(Content.Get<CityMissionsConfig>("city/missions")!);
        b.Bind<CityMeta>().Interfaces();
        b.Bind<CityModel>();
        b.Bind<CityTracking>();
        b.Bind<CityMissionsController>();
        b.Bind<DioramaToCityTransition>();
    }
}
