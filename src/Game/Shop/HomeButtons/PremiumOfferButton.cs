/*
 * Shows the shop's special offer on the home button and, when pressed, has the main menu show that
 * offer in the shop.
 */
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Leads to the shop's special offer, until the club takes its place.</summary>
public sealed class PremiumOfferButton() : ShopHomeButton("mint")
{
    [Inject]
    private ShopInAppProductsManager m_InAppProductsManager = null!;

    [Inject]
    private UIFrame m_UiSystem = null!;

    private ShopProduct? Product => m_InAppProductsManager.GetSpecialOffer();

    protected override bool HasOffer => Product is not null && !m_VipClub.HasAccess;

    /// <summary>
    /// Relies on HasOffer having found a product before the button is shown; the first item gives
    /// the icon.
    /// </summary>
    protected override (SpriteRef, string) Face => (Product!.Items[0].Icon, "Shop_Offer_Short");

    protected override void OnPressed() => m_UiSystem.GetScreen<MainMenuScreen>()!.ShowArmorySpecialOffer(Product!, null);
}
