using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>A product with a cannon in it. A press shows the cannon at work before anything is sold.</summary>
public sealed class NoAdsTripleCannonShopProductView : ShopProductBanner
{
    protected override void OnButtonPressed()
    {
        if (Product.UnlockedCard is not null)
        {
            m_UiSystem.GetScreen<MainMenuScreen>()!.ShowArmorySpecialOffer(Product, PurchaseSuccessCallback);
            return;
        }
        ZorvicLogger.LogError("Using a tripleCannon shop product view when the product doesn't unlock the triple cannon");
        base.OnButtonPressed();
    }
}
