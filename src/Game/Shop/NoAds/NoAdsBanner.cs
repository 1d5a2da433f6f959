/*
 * Shows a strip in the shop with a button that opens a popup with more about the promise. It
 * listens to no signals, so its owner has to call Refresh whenever the no-ads state may have
 * changed.
 */
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Tells on top of the shop that any purchase ends the advertisements, as long as that is so.</summary>
public sealed class NoAdsBanner : Component
{
    [Inject]
    private UIFrame m_UiSystem = null!;

    [Inject]
    private NoAdsManager m_NoAdsManager = null!;

    protected override void Build(Builder b)
    {
        b.Size(ShopScreen.Width, 104)
            .Panel("plate")
            .Image("icons/no-ads", size: new(84), at: new(18, 4), pin: Align.Left)
            .Label("strong", "Shop_AnyPurchase", Align.Left, size: new(770, 84), at: new(118, 4), pin: Align.Left)
            .Button(out var info, "low", "i", size: new(76, 72), at: new(-20, 6), pin: Align.Right);
        info.OnClick(() => m_UiSystem.Open<NoAdsInfoPopup>());
    }

    /// <summary>
    /// Shown only while purchases give no-ads and the player has neither the permanent nor the
    /// temporary kind.
    /// </summary>
    public void Refresh() => Active = m_NoAdsManager is { GiveNoAdsOnPurchase: true, HasPermanentNoAds: false, HasTemporalNoAds: false };
}

public sealed class NoAdsInfoPopup() : NoticePopup("NoAds_Title", "Shop_AnyPurchase_Info", "icons/no-ads", "no-ads");
