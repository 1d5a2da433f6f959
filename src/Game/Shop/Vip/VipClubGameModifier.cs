/*
 * Puts the club's product modifier and its element into the shop while VipClub grants access, and
 * takes both out when access ends. Initialize runs the check at once and again on each change of
 * membership.
 */
namespace Tumbrix.Shop;

/// <summary>The club's presence in the shop while it is open to the player.</summary>
public sealed class VipClubGameModifier(VipClub club, VipClubSettings settings, ShopManager shop, Lifetime lifetime) : IInitialize
{
    /// <summary>
    /// One instance serves both adding and removing, so the shop is handed the same element each
    /// time.
    /// </summary>
    private readonly VipShopElement m_ShopElement = new(settings.ShopElement);
    private bool m_Access;

    public void Initialize() => club.OnSubscriptionChange.Listen(lifetime, UpdateModifications, now: true);

    private void UpdateModifications()
    {
        // The flag starts false and records what was applied, so a step from Gold to Elite doesn't
        // apply the modifier twice.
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
