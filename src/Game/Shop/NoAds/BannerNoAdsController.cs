using Tumbrix.Core;

namespace Tumbrix.Shop;

/// <summary>The button on the banner's upper edge, across from the ultimate's. Its layer already keeps clear of the banner and of the window's insets.</summary>
public sealed class BannerNoAdsController : Component
{
    private Button m_RemoveAds = null!;
    private Image m_Loading = null!;

    public event Action? Pressed;

    protected override void Build(Builder b) =>
        b.Size(290, 64)
            .Pin(Align.BottomLeft)
            .At(12, 12)
            .Button(out m_RemoveAds, "banner-no-ads", Localization.GetTranslation("Offer_NoAds"), "icons/no-ads")
            .Image(out m_Loading, "icons/refresh", size: new(52));

    protected override void OnCreate() => m_RemoveAds.OnClick(() => Pressed?.Invoke());

    /// <summary>The level's screen takes every touch below it, and may come later than the banner.</summary>
    protected override void OnLateUpdate()
    {
        if (Index != Parent!.Children.Count - 1)
            ToFront();
        if (m_Loading.Active)
            m_Loading.TurnWithTime(-240);
    }

    public void SetLoadingIconState(bool state)
    {
        m_Loading.Active = state;
        m_RemoveAds.Interactable = !state;
    }
}
