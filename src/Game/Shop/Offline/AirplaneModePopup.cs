/*
 * Asks an offline player to get a connection before a level starts, with the start itself kept in
 * the properties. TryAgain and the focus listener both ask the detector and, once it says online,
 * close the popup through CloseAnd. The next step is stored there and run only by OnClosed, so a
 * popup closed in another way starts nothing.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

public sealed class AirplaneModePopupProperties(Action startGameDelegate) : ScreenPropertiesBase
{
    public Action StartGameDelegate => startGameDelegate;
}

/// <summary>Stands between an offline player and his level, and starts it once he is online again.</summary>
public sealed class AirplaneModePopup : UIScreen<AirplaneModePopupProperties>
{
    [Inject]
    private OfflineModeDetector m_Detector = null!;

    [Inject]
    private IVipClub m_VipClub = null!;

    private EventPopup m_Popup = null!;
    private Button m_TryAgain = null!,
        m_GetNoAds = null!,
        m_LearnMore = null!;
    private Action? m_OnPopupClosed;

    protected override void Build(Builder b) =>
        b.EventPopup(out m_Popup, this, "slate", "AirplaneMode_Title", headHeight: 440, body: c =>
            c.Label("note", "AirplaneMode_Text")
                .ActionButton(out m_TryAgain, "AirplaneMode_TryAgain", "icons/refresh")
                .Button(out m_GetNoAds, "small-video", Localization.GetTranslation("AirplaneMode_NoAds"), "icons/vip", size: new(660, 104))
                .Button(out m_LearnMore, "low", Localization.GetTranslation("AirplaneMode_LearnMore"))
        );

    protected override void OnCreated()
    {
        ((SpriteRef)"icons/offline").ShowIn(m_Popup.Hero);
        m_TryAgain.OnClick(TryAgain);
        // A gold member is led to the elite club, anybody else to the gold one.
        m_GetNoAds.OnClick(() => CloseAnd(() => m_VipClub.OpenMainScreen(m_VipClub.VipType == EVipType.Gold ? EVipType.Elite : EVipType.Gold)));
        m_LearnMore.LinkTo(m_Detector.LearnMoreUrl);
        App.FocusChanged.Listen(this, OnFocusChanged);
    }

    protected override void OnOpening()
    {
        // Forgets the step of an earlier showing, which would otherwise run again when this one is
        // dismissed.
        m_OnPopupClosed = null;
        m_GetNoAds.Active = m_VipClub.HasAccess;
    }

    protected override void OnClosed() => m_OnPopupClosed?.Invoke();

    private void TryAgain()
    {
        if (m_Detector.IsPlayerOnline())
            CloseAnd(Properties!.StartGameDelegate);
        else if (!Node.IsTweening)
            this.PunchRotation(new(0, 0, 3), 0.4f, 6);
    }

    /// <summary>
    /// The listener is set once, in OnCreated, so the check of State keeps it quiet while the popup
    /// is not open.
    /// </summary>
    private void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus && State == ScreenState.Opened && m_Detector.IsPlayerOnline())
            CloseAnd(Properties!.StartGameDelegate);
    }

    private void CloseAnd(Action then)
    {
        // Stored first, because OnClosed reads it.
        m_OnPopupClosed = then;
        UI_Close();
    }
}
