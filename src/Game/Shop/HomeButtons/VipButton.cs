/*
 * Offers the club to players who have access and are not yet Elite: one without a tier is led to
 * Gold, a member to Elite.
 */
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Leads to the next tier of the club.</summary>
public sealed class VipButton() : ShopHomeButton("pink")
{
    private bool IsMember => m_VipClub.VipType != EVipType.None;

    protected override bool HasOffer => m_VipClub is { HasAccess: true, VipType: not EVipType.Elite };

    protected override (SpriteRef, string) Face => ("icons/vip", IsMember ? "Subscription_Elite" : "Subscription_Short");

    protected override void OnPressed() => m_VipClub.OpenMainScreen(IsMember ? EVipType.Elite : EVipType.Gold);
}
