/*
 * Lets a debug page read and change the state of the explanation: the placement through the
 * manager, the two flags directly in the no-ads data.
 */
namespace Tumbrix.Shop;

public sealed class FirstAdExplanationCheats(FirstAdExplanationManager explanation, NoAdsData data, IAds ads)
{
    public FirstAdExplanationPlacement Placement
    {
        get => explanation.Placement;
        set => explanation.Placement = value;
    }

    public bool FirstAdExplanationPopupShown
    {
        get => data.FirstAdExplanationPopupShown;
        set => data.FirstAdExplanationPopupShown = value;
    }

    public bool CanShowFirstAdExplanationPopup
    {
        get => data.CanShowFirstAdExplanationPopup;
        set => data.CanShowFirstAdExplanationPopup = value;
    }

    /// <summary>
    /// Only reports an interstitial as shown; none is played from here.
    /// </summary>
    public void PassGracePeriod() => ads.ReportInterstitialShown();
}
