/*
 * Fills the shared home button with one of two offers. Starter packs come first, and the no-ads
 * product takes over when none is available; visibility, face and press all test in that same
 * order, so the button opens what it shows.
 */
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Sells the starter packs while one is left, and else the end of the advertisements.</summary>
public sealed class LobbarNoAdsButton() : ShopHomeButton("blueLight")
{
    public ProductConfig NoAdsProductConfig = Content.Get<ProductConfig>("products/no-ads/no-ads")!;

    [Inject]
    private ShopInAppProductsManager m_InAppProductsManager = null!;

    [Inject]
    private StarterPacks m_StarterPacks = null!;

    [Inject]
    private UIFrame m_UiSystem = null!;

    [Inject]
    private IAnalytics m_Analytics = null!;

    private ShopProduct? NoAdsProduct => m_InAppProductsManager.GetShopProduct(NoAdsProductConfig);

    /// <summary>
    /// Starter packs count even for a player who is already free of ads. The other offer needs a
    /// player with neither permanent nor temporary no-ads, and a product that the shop knows.
    /// </summary>
    protected override bool HasOffer =>
        m_StarterPacks.AreAvailable || (m_NoAdsManager is { HasPermanentNoAds: false, HasTemporalNoAds: false } && NoAdsProduct is not null);

    protected override (SpriteRef, string) Face =>
        m_StarterPacks.AreAvailable ? ("icons/chest-gold", "Shop_Starter_Short") : ("icons/no-ads", "NoAds_Short");

    protected override void OnPressed()
    {
        if (m_StarterPacks.AreAvailable)
            m_UiSystem.Open<StarterPacksPopup>();
        else if (NoAdsProduct is { } product)
        {
            m_UiSystem.Open<NoAdsPopup>()?.Initialize(product, null);
            m_Analytics.Click("no_ads", "home");
        }
    }
}
