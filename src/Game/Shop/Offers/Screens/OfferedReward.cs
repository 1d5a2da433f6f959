/*
 * Draws one reward of an offer, in one of two layouts that Build picks from IsLine. Show then
 * fills in the icon, the amount and, on a line, the sentence, all chosen by the kind of reward.
 * The offer screen calls Show right after creating the view, and after a purchase asks for the
 * icon's place to let particles fly from there.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>One thing in an offer: a wide line with a sentence, or a tile with only its amount.</summary>
public sealed class OfferedReward : Component
{
    public const float TileHeight = 270;

    /// <summary>
    /// Read by Build alone, so it has to be set before that, as the offer screen does through its
    /// template.
    /// </summary>
    public bool IsLine;

    private Image m_Icon = null!;
    private Text m_Amount = null!;
    /// <summary>
    /// Null on a tile, where Build makes no sentence; Show then skips the lookup too.
    /// </summary>
    private Text? m_Sentence;

    public Vector3 IconPosition => m_Icon.Rect.Center;

    protected override void Build(Builder b)
    {
        if (IsLine)
            b.Strip(Align.Top, 200)
                .Panel("plate-gold")
                .Row(r => r.Image(out m_Icon, size: new(160)).Column(BuildWords, gap: 2, align: Align.Left), gap: 28, pad: new Edges(30, 10));
        else
            b.Size(208, TileHeight)
                .Panel("plate-gold")
                .Image(out m_Icon, size: new(160), at: new(0, 38))
                .Text(out m_Amount, "offer-tile", size: new(188, 76), at: new(0, 18), pin: Align.Bottom);
    }

    public void Show(RewardDefinition reward)
    {
        var type = reward.RewardTypeDef!;
        m_Icon.Sprite = type switch
        {
            CoinsRewardDefinition => Content.Sprite("icons/coins-2"),
            CardRewardType => Content.Sprite("icons/cards"),
            _ => type.Icon,
        };
        // Season pass and no-ads show a name, and a card to unlock counts as one whatever its
        // amount. A kind without a case of its own reads x3 for an amount of 3.
        m_Amount.Value = type switch
        {
            CoinsRewardDefinition => IconAmount.Format(reward.Amount),
            UnlockCardRewardType => type.RewardAmountText(1),
            NoAdsRewardTypeDefinition => Localization.GetTranslation("Offer_NoAds"),
            SeasonPassRewardDefinition => Localization.GetTranslation("Offer_SeasonPass"),
            _ => $"x{reward.Amount}",
        };
        m_Sentence?.Value = Localization.GetTranslation(SentenceKey(type.RewardType));
    }

    private static string SentenceKey(ERewardConfigType type) =>
        type switch
        {
            ERewardConfigType.Coins => "Offer_Coins_Text",
            ERewardConfigType.Skipets => "Offer_Tickets_Text",
            ERewardConfigType.NoAds => "Offer_NoAds_Text",
            ERewardConfigType.UnlockCard => "Offer_Cannon_Text",
            ERewardConfigType.SeasonPremiumPass => "Offer_SeasonPass_Text",
            _ => "Offer_Cards_Text",
        };

    private void BuildWords(Builder b) =>
        b.Flex().Label(out m_Amount, "paper-title", "", Align.Left).Label(out m_Sentence, "shop-sentence", "", Align.Left);
}
