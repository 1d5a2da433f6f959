/*
 * Shows the two choices side by side and hands the answer back through the properties. A button
 * stores the choice and closes the popup, and only OnClosed passes it on, so the caller goes on to
 * the shop or the game when the popup is gone. The explanation counts as shown from the moment the
 * popup has opened, whatever is chosen.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <param name="onChosen">True for the shop.</param>
public sealed class FirstAdExplanationPopupProperties(Action<bool>? onChosen) : ScreenPropertiesBase
{
    /// <summary>
    /// May be null, in which case the choice leads to nothing further.
    /// </summary>
    public Action<bool>? OnChosen => onChosen;
}

/// <summary>Says that there are advertisements, and leaves the choice: play on with them, or look at the shop.</summary>
public sealed class FirstAdExplanationPopup : UIScreen<FirstAdExplanationPopupProperties>
{
    [Inject]
    private NoAdsManager m_NoAdsManager = null!;

    private EventPopup m_Popup = null!;
    private Button m_Continue = null!,
        m_ExploreShop = null!;
    private Text m_ShopDescription = null!;
    /// <summary>
    /// Carries the answer from the button press over to OnClosed.
    /// </summary>
    private bool m_WantsToOpenShop;

    protected override void Build(Builder b) =>
        b.EventPopup(out m_Popup, this, "blue", "FirstAd_Popup_Title", c =>
            c.Label("note", "FirstAd_Popup_Intro").Line(500, r => r.Column(BuildPlayOn, gap: 18, pad: 26).Column(BuildShop, gap: 18, pad: 26))
        );

    protected override void OnCreated()
    {
        // Without the close button the player leaves by one of the two choices, and the caller
        // that waits for an answer gets one that was meant.
        m_Popup.CloseButton.Active = false;
        m_Continue.OnClick(() => Choose(wantsShop: false));
        m_ExploreShop.OnClick(() => Choose(wantsShop: true));
    }

    /// <summary>
    /// The text is chosen at each opening and not in Build, because it promises an end of the ads
    /// only while purchases give that.
    /// </summary>
    protected override void OnOpening() =>
        m_ShopDescription.Value = Localization.GetTranslation(
            m_NoAdsManager.GiveNoAdsOnPurchase ? "FirstAd_Popup_Choice2_Description_NoAds" : "FirstAd_Popup_Choice2_Description"
        );

    /// <summary>
    /// Marked on opening, before any choice, so a player who quits the game here is not due for the
    /// explanation again.
    /// </summary>
    protected override void OnOpened() => m_NoAdsManager.SetFirstAdExplanationPopupAsShown();

    protected override void OnClosed() => Properties!.OnChosen?.Invoke(m_WantsToOpenShop);

    private static Builder Choice(Builder b, string plate, string icon) => b.Size(436, 500).Panel(plate).Image(icon, size: new(160));

    private void BuildPlayOn(Builder b) =>
        Choice(b, "plate", "icons/video")
            .Label("shop-sentence", "FirstAd_Popup_Choice1_Description", size: new(380, 140))
            .Button(out m_Continue, "small", Localization.GetTranslation("FirstAd_Popup_Choice1"), size: new(380, 104));

    private void BuildShop(Builder b) =>
        Choice(b, "plate-gold", "icons/shop")
            .Label(out m_ShopDescription, "shop-sentence", "", size: new(380, 140))
            .Button(out m_ExploreShop, "small-confirm", Localization.GetTranslation("FirstAd_Popup_Choice2"), size: new(380, 104));

    /// <summary>
    /// The choice has to be stored before closing, since OnClosed reads it.
    /// </summary>
    private void Choose(bool wantsShop)
    {
        m_WantsToOpenShop = wantsShop;
        UI_Close();
    }
}
