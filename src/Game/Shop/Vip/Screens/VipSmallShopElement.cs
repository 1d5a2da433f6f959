using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>The club's card in the shop: a button for each tier that the player has yet to reach.</summary>
public sealed class VipSmallShopElement : Component
{
    [Inject]
    private IVipClub m_Club = null!;

    private ShopBanner m_Banner = null!;
    private Button m_GoldButton = null!,
        m_EliteButton = null!;

    protected override void Build(Builder b) =>
        b.With(out m_Banner)
            .Label("note-light", "Subscription_Pitch", Align.Left, size: new(480, 130), at: new(38, -104), pin: Align.TopLeft)
            .Row(
                r =>
                    r.Button(out m_GoldButton, "vip-gold", Localization.GetTranslation("Subscription_Gold"), "icons/vip")
                        .Button(out m_EliteButton, "vip-elite", Localization.GetTranslation("Subscription_Elite"), "icons/vip"),
                gap: 26,
                align: Align.Left,
                size: new(520, 96),
                at: new(38, 36),
                pin: Align.BottomLeft
            );

    protected override void OnCreate()
    {
        m_Banner.Show("Subscription_Title", "vip");
        m_GoldButton.OnClick(() => m_Club.OpenMainScreen(EVipType.Gold));
        m_EliteButton.OnClick(() => m_Club.OpenMainScreen(EVipType.Elite));
        m_Club.OnSubscriptionChange += Refresh;
        Refresh();
    }

    protected override void OnDestroy() => m_Club.OnSubscriptionChange -= Refresh;

    private void Refresh()
    {
        m_GoldButton.Active = m_Club.VipType == EVipType.None;
        Active = m_Club.VipType != EVipType.Elite;
    }
}
