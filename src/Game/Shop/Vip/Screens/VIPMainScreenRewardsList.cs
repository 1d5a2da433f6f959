/*
 * Shows the benefits of one tier as seven rows, filled anew by each call of Show. Amounts, card
 * names and pass prices come from the club's settings and the product manager. Five rows count as
 * included in both tiers, while pause and multiply are included for Elite alone.
 */
using Tumbrix.Core;

namespace Tumbrix.Shop;

/// <summary>What a tier brings. What only Elite has stands pale in Gold's list.</summary>
public sealed class VIPMainScreenRewardsList : Component
{
    [Inject]
    private VipClubSettings m_Settings = null!;

    [Inject]
    private ProductsManager m_Products = null!;

    private VipBenefitRow m_Tickets = null!,
        m_Cards = null!,
        m_NoAds = null!,
        m_Pass = null!,
        m_Username = null!,
        m_Pause = null!,
        m_Multiply = null!;

    protected override void Build(Builder b) =>
        b.Size(ShopScreen.Width, 640)
            .Panel("popup")
            .Column(
                c => c.Use(out m_Tickets).Use(out m_Cards).Use(out m_NoAds).Use(out m_Pass).Use(out m_Username).Use(out m_Pause).Use(out m_Multiply),
                gap: 8,
                pad: new Edges(26, 36, 26, 24)
            );

    public void Show(EVipType type)
    {
        bool isElite = type == EVipType.Elite;
        m_Tickets.Show(
            "icons/ticket",
            Localization.GetFormattedTranslation("Subscription_SubScreen_Skipits", m_Settings.GetDailyReward(type).Amount)
        );
        m_Cards.Show("icons/cards", Localization.GetFormattedTranslation("Subscription_SubScreen_Cards", CardNames()));
        m_NoAds.Show("icons/no-ads", Localization.GetTranslation("NoAds_Text"));
        // Two prices go into this text: first the pass without membership, then the pass for the
        // tier on show.
        m_Pass.Show(
            "icons/season-pass",
            Localization.GetFormattedTranslation("Subscription_SubScreen_PremiumDiscount", PassPrice(EVipType.None), PassPrice(type))
        );
        // Both tiers have this benefit, so the row differs in medal and wording and not in its
        // tick.
        if (isElite)
            m_Username.Show("icons/medal-gold", Localization.GetTranslation("Subscription_SubScreen_GoldUsername"));
        else
            m_Username.Show("icons/medal-silver", Localization.GetTranslation("Subscription_SubScreen_SilverUsername"));
        // False for Gold, which makes the row pale and puts the name of the Elite tier where the
        // tick would be.
        m_Pause.Show("icons/clock", Localization.GetTranslation("Subscription_SubScreen_Pause"), isElite);
        m_Multiply.Show("icons/coins-1", Localization.GetTranslation("Subscription_SubScreen_Multiply"), isElite);
    }

    /// <summary>
    /// Joins the translated names of the club's cards with commas, inside Compose because the text
    /// is made of several translations.
    /// </summary>
    private string CardNames() =>
        Localization.Compose(() =>
            string.Join(", ", m_Settings.Cards.Select(card => Localization.GetTranslation(card.CardConfig.VisualConfig.NameKey)))
        );

    /// <summary>
    /// Each tier's benefits name their own season pass product, and the price is that product's. A
    /// tier without benefits gives an empty text.
    /// </summary>
    private string PassPrice(EVipType type) =>
        m_Settings.GetBenefitsByType(type) is { } benefits ? ShopPrices.OrWaiting(m_Products.GetLocalizedPrice(benefits.SeasonPass)) : "";
}
