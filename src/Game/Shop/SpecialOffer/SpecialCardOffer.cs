using Tumbrix.Armory;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>The card of the shop's special offer leads to it.</summary>
public sealed class SpecialCardOffer(ShopInAppProductsManager products, UIFrame frame) : ILockedCardOffer
{
    public string CaptionKeyOf(CardData card) => "Shop_TryIt";

    public bool Offers(CardData card) =>
        card.UnlockCondition.ConditionType == UnlockConditionType.IAP && products.GetSpecialOffer()?.UnlockedCard == card.Config;

    // The page that asked is shown anew afterwards, so nobody has to be told of a purchase.
    public void Show(CardData card, Action onPurchased)
    {
        frame.TryCloseAllScreens(ELayerId.Popups);
        frame.GetScreen<MainMenuScreen>()!.ShowArmorySpecialOffer(products.GetSpecialOffer()!, null);
    }
}
