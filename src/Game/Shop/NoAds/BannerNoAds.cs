/*
 * Runs the button that sells no-ads beside a banner. Show creates the controller when needed and
 * makes it visible, Hide only switches it off, and a press leads to the popup or straight to
 * buying. Either way a purchase ends in OnAdsRemoved.
 */
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Remote record of the bar over the banner.</summary>
public sealed class BannerNoAdsConfiguration
{
    public bool IsFeatureEnabled;

    /// <summary>Its button buys at once, without the popup.</summary>
    public bool IsInstantPurchase;
}

/// <summary>Offers the end of the advertisements for as long as a banner shows.</summary>
public sealed class BannerNoAds(
    IRemoteConfig remote,
    IAds ads,
    IAnalytics analytics,
    UIFrame frame,
    Instantiator instantiator,
    LobbarGravlo banner,
    ShopInAppProductsManager shopProducts
) : IBannerNoAds
{
    private BannerNoAdsController? m_Controller;

    private bool IsPremium => ads.IsPremium || ads.HasPremiumPeriod;

    public void Show()
    {
        if (!remote.Get<BannerNoAdsConfiguration>().IsFeatureEnabled || IsPremium)
            return;
        // The controller is created at the first showing and again if it has been destroyed.
        // Pressed is subscribed only here, so repeated showings don't make one press count several
        // times.
        if (!m_Controller.IsAlive())
        {
            m_Controller = instantiator.Create<BannerNoAdsController>(frame.GetLayerById(ELayerId.Screens)!);
            m_Controller.Pressed += RemoveAds;
        }
        m_Controller.Active = true;
        // An earlier showing may have left the button in its loading state, so it starts usable
        // again.
        SetButtonInteractionState(true);
    }

    public void Hide() => m_Controller?.Active = false;

    public void SetButtonInteractionState(bool isInteractable) => m_Controller?.SetLoadingIconState(!isInteractable);

    private void RemoveAds()
    {
        analytics.Click("no_ads", "banner");
        if (shopProducts.GetShopProduct(Content.Get<ProductConfig>("products/no-ads/no-ads")!) is not { } product)
            return;
        // The popup gets OnAdsRemoved as a callback, while an instant purchase calls it only if
        // Buy returns true; otherwise bar and banner stay.
        if (!remote.Get<BannerNoAdsConfiguration>().IsInstantPurchase)
            frame.Open<NoAdsPopup>()?.Initialize(product, OnAdsRemoved);
        else if (product.Buy())
            OnAdsRemoved();
    }

    private void OnAdsRemoved()
    {
        Hide();
        banner.HideBanner();
    }
}
