/*
 * Fills one shop line with the ticket icon, an explanation and the amount on sale, once the base
 * popup has taken in the product.
 */
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>Explains tickets, and sells some.</summary>
public sealed class SkipetsPopup() : ShopProductPopup("tickets", "Shop_Skipets")
{
    private ShopLine m_Tickets = null!;

    protected override void BuildDescription(Builder b) => b.Use(out m_Tickets);

    public override void Initialize(ShopProduct shopProduct, Action? onPurchaseSuccessful)
    {
        base.Initialize(shopProduct, onPurchaseSuccessful);
        // A product without a ticket reward gives null here, and its line then shows no amount.
        var tickets = shopProduct.Items.FirstOrDefault(item => item.Reward.RewardTypeDef is SkipetsRewardDefinition);
        m_Tickets.Show("icons/ticket", Localization.GetTranslation("Shop_Skipets_Info"), tickets is null ? "" : $"x{tickets.Reward.Amount}");
    }
}
