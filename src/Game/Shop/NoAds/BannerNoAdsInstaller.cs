namespace Tumbrix.Shop;

/// <summary>The bar beside the banner that offers to end it.</summary>
public sealed class BannerNoAdsInstaller : Installer
{
    public override void Install(Bindings b) => b.Bind<BannerNoAds>().Interfaces();
}
