/*
 * Draws a bare button with a plus which, when clicked, has the main menu's nav bar select the shop
 * at the given section.
 */
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Lies over a counter, and leads to the section that fills it.</summary>
public sealed class ShopScreenShortcut : Component
{
    public EShopSection ShopSection = EShopSection.Coins;

    [Inject]
    private UIFrame m_Frame = null!;

    protected override void Build(Builder b) =>
        b.With<Button>(x =>
        {
            x.Style = "bare";
            x.Contents = c =>
                c.Child("Plus", p => p.Size(36, 36).Pin(Align.BottomLeft).At(38, -6).Panel("shop-plus").Image("icons/plus", size: new(26)));
            // The section is read at the click, and the main menu screen must exist by then.
            x.OnClick(() => m_Frame.GetScreen<MainMenuScreen>()!.NavBarScreensController.SelectShop(true, ShopSection));
        });
}
