using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Sells the end of the advertisements. It may open over a level, so the game stands still behind it.</summary>
public sealed class NoAdsPopup() : ShopProductPopup("no-ads", "NoAds_Title")
{
    [Inject]
    private SkipetsManager m_SkipetsManager = null!;

    [Inject]
    private TimeScaleManager m_TimeScaleManager = null!;

    [Inject]
    private IBannerNoAds m_BannerNoAds = null!;

    private ShopLine m_NoAds = null!,
        m_Tickets = null!;

    protected override void BuildDescription(Builder b) => b.Use(out m_NoAds).Use(out m_Tickets).Label("note", "NoAds_VideosStay");

    protected override void OnOpening()
    {
        int tickets = m_SkipetsManager.NbSkipetsWithNoAds;
        m_NoAds.Show("icons/no-ads", Localization.GetTranslation("NoAds_Text"));
        m_Tickets.Show("icons/ticket", Localization.GetFormattedTranslation("NoAds_FreeTickets", tickets), $"x{tickets}");
        Hold(true);
    }

    // This runs however the popup is closed.
    protected override void OnClosing() => Hold(false);

    protected override void OnPurchaseSuccessful()
    {
        base.OnPurchaseSuccessful();
        m_SkipetsManager.OnNoAdsPurchaseSuccessful();
    }

    private void Hold(bool isHeld)
    {
        m_TimeScaleManager.AnimateToTimeScale(this, isHeld ? 0 : 1, 0);
        m_BannerNoAds.SetButtonInteractionState(!isHeld);
    }
}
