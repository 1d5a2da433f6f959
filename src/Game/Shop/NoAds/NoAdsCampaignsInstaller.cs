namespace Tumbrix.Shop;

/// <summary>Times without adverts that a campaign grants.</summary>
public sealed class NoAdsCampaignsInstaller : Installer
{
    public override void Install(Bindings b) =>
        b.Bind<NoAdsCampaignsManager>().Interfaces().Self().Args(b.Get<IRemoteConfig>().Get<NoAdsCampaignsConfig>());
}
