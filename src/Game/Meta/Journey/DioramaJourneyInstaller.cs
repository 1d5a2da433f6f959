namespace Tumbrix.Meta;

/// <summary>The journey from base to base, and the viewer of earlier ones.</summary>
public sealed class DioramaJourneyInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Instance(b.Get<IRemoteConfig>().Get<DioramaJourneyConfig>());
        b.Instance(Content.Get<DioramaJourneySettings>("dioramas/journey")!);
        b.Bind<DioramaJourneyRewards>().Interfaces().Self().Eager();
        b.Bind<BundleRewardProvider>().Interfaces();
        b.Bind<DioramaNavigation>();
    }
}
