using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>The club's card in the shop: a button for each tier that the player has yet to reach. Elite members don't see it.</summary>
public abstract class VipShopCard : Component
{
    [Inject]
    private IVipClub m_Club = null!;

    protected Button m_GoldButton = null!,
        m_EliteButton = null!;

    protected override void OnCreate()
    {
        m_GoldButton.OnClick(() => m_Club.OpenMainScreen(EVipType.Gold));
        m_EliteButton.OnClick(() => m_Club.OpenMainScreen(EVipType.Elite));
        m_Club.OnSubscriptionChange.Listen(this, Refresh, now: true);
        // It may have been the last one there.
        m_Club.OnSubscriptionChange.Listen(this, () => Above<ShopSectionView>()?.Refresh());
    }

    protected abstract void ShowGold(bool isOnOffer);

    protected static Builder Banner(Builder b, string titleKey, string look, string pitchKey)
    {
        b.With(out ShopBanner banner).Label("note-light", pitchKey, Align.Left, size: new(480, 130), at: new(38, -104), pin: Align.TopLeft);
        banner.Show(titleKey, look);
        return b;
    }

    private void Refresh()
    {
        ShowGold(m_Club.VipType == EVipType.None);
        Active = m_Club.VipType != EVipType.Elite;
    }
}
