using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>The shop's row in the settings: promo codes and the club.</summary>
public sealed class ShopSettingsButtons : Component
{
    [Inject]
    private UIFrame m_Frame = null!;

    [Inject]
    private IVipClub m_Club = null!;

    private Button m_PromoCodeButton = null!,
        m_VipButton = null!;

    protected override void Build(Builder b) =>
        b.Size(800, 104)
            .Row(
                r =>
                    r.Button(out m_PromoCodeButton, "small", Localization.GetTranslation("PromoCodes_Title"), "icons/gift")
                        .Button(out m_VipButton, "small-video", icon: "icons/vip"),
                gap: 24,
                stretch: Axes.Horizontal
            );

    protected override void OnCreate()
    {
        m_PromoCodeButton.OnClick(() => Leave(() => m_Frame.Open<PromoCodePopup>()));
        m_VipButton.OnClick(() => Leave(() => m_Club.OpenMainScreen(m_Club.VipType)));
    }

    protected override void OnEnable()
    {
        m_VipButton.Active = m_Club.HasAccess;
        m_VipButton.Caption = Localization.GetTranslation(m_Club.VipType.NameKey());
    }

    private void Leave(Action next)
    {
        Above<UIScreenBase>()!.UI_Close();
        next();
    }
}
