/*
 * Build lays two settings tiles side by side, OnCreate gives them their presses, and OnEnable
 * brings the club's tile up to date whenever the component is enabled.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>The shop's tiles in the settings: promo codes and the club.</summary>
public sealed class ShopSettingsButtons : Component
{
    [Inject]
    private UIFrame m_Frame = null!;

    [Inject]
    private IVipClub m_Club = null!;

    private Button m_PromoCodeButton = null!,
        m_VipButton = null!;

    protected override void Build(Builder b) =>
        b.Fit()
            .Row(
                r =>
                    r.SettingsTile(out m_PromoCodeButton, "PromoCodeButton", "icons/gift", "glass", "PromoCodes_Title")
                        .SettingsTile(out m_VipButton, "VipButton", "icons/vip", "sun", ""),
                gap: SettingsTiles.Gap
            );

    protected override void OnCreate()
    {
        m_PromoCodeButton.OnClick(() => m_Frame.Open<PromoCodePopup>());
        m_VipButton.OnClick(() =>
        {
            // The screen that holds the tiles closes first, then the club's main screen opens.
            Above<UIScreenBase>()!.UI_Close();
            m_Club.OpenMainScreen(m_Club.VipType);
        });
    }

    protected override void OnEnable()
    {
        m_VipButton.Active = m_Club.HasAccess;
        // The tile is built without a caption, as its name depends on the club's VipType. The line
        // before may have switched it off, so the search takes in inactive texts.
        m_VipButton.Below<Text>(inactive: true)!.Value = Localization.GetTranslation(m_Club.VipType.NameKey());
    }
}
