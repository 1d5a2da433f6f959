using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>The club's presence: its card in the shop while it is open to the player, and what waits for a member on arrival.</summary>
public sealed class VipClubGameModifier(VipClub club, VipClubSettings settings, ShopManager shop, MainMenuSequenceManager sequences, UIFrame frame)
    : IInitialize
{
    private readonly VipShopElement m_ShopElement = new(settings.ShopElement);
    private bool m_Access;

    public void Initialize()
    {
        sequences.AddPreMainMenuSequence(new VipClubSkipetsSelectorBenefitAnnouncementSequence(club, frame));
        sequences.AddPreMainMenuSequence(new DailyRewardsSequence(club, frame));
        club.OnSubscriptionChange += UpdateModifications;
        UpdateModifications();
    }

    private void UpdateModifications()
    {
        if (m_Access == club.HasAccess)
            return;
        m_Access = club.HasAccess;
        if (m_Access)
        {
            shop.ApplyProductsModifier(settings.ShopProductsModifier);
            shop.AddShopElement(m_ShopElement);
        }
        else
        {
            shop.UnApplyProductsModifier(settings.ShopProductsModifier);
            shop.RemoveShopElement(m_ShopElement);
        }
    }
}
