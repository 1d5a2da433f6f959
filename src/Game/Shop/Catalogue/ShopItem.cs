/*
 * Pairs a product's reward with the look the shop gives it, so that a view asks one object for
 * picture, amount and text. A sprite on the look wins over the picture of the reward's type.
 */
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>One reward of a product, with its look.</summary>
public sealed record ShopItem(ShopRewardView ShopRewardView, ProductRewardDefinition Reward)
{
    public Sprite? Icon => ShopRewardView.ItemIcon ?? Reward.RewardTypeDef!.Icon;

    /// <summary>A single thing goes without a number.</summary>
    public bool HasAmount => Reward.Amount > 1;

    /// <summary>
    /// An unlock passes only the card's name to the translation; copies pass the amount first and
    /// then the name, so the text's placeholders must follow that order.
    /// </summary>
    public string GetDescription() =>
        Reward.RewardTypeDef switch
        {
            UnlockCardRewardType unlock => Localization.GetFormattedTranslation(ShopRewardView.DescriptionKey, NameOf(unlock.CardConfig)),
            CardRewardType copies => Localization.GetFormattedTranslation(ShopRewardView.DescriptionKey, Reward.Amount, NameOf(copies.CardConfig)),
            _ => Localization.GetTranslation(ShopRewardView.DescriptionKey),
        };

    private static string NameOf(CardConfig card) => Localization.GetTranslation(card.VisualConfig.NameKey);
}
