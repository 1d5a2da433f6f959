/*
 * Sets both tier buttons in a row on one banner. Build fills the button fields of VipShopCard,
 * which hooks up their clicks and calls ShowGold whenever the membership changes.
 */
using Tumbrix.Core;

namespace Tumbrix.Shop;

/// <summary>Both tiers on one banner.</summary>
public sealed class VipSmallShopElement : VipShopCard
{
    protected override void Build(Builder b) =>
        Banner(b, "Subscription_Title", "vip", "Subscription_Pitch")
            .Row(
                r =>
                    r.Button(out m_GoldButton, "vip-gold", Localization.GetTranslation("Subscription_Gold"), "icons/vip")
                        .Button(out m_EliteButton, "vip-elite", Localization.GetTranslation("Subscription_Elite"), "icons/vip"),
                gap: 26,
                align: Align.Left,
                size: new(520, 96),
                at: new(38, 36),
                pin: Align.BottomLeft
            );

    /// <summary>
    /// Elite's button needs no switch, as the base hides the whole card from Elite members.
    /// </summary>
    protected override void ShowGold(bool isOnOffer) => m_GoldButton.Active = isOnOffer;
}
