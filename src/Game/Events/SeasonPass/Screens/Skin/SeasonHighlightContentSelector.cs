/*
 * Builds the pass, the reward picture and a badge once, then fills them from the skin and the
 * manager's PromotedReward at each enabling, through the base class. The badge appears only for a
 * reward that unlocks a card.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>In the banner of a popup: the pass, and beside it the reward that it is advertised with, or else the season's hero.</summary>
public sealed class SeasonHighlightContentSelector : SeasonsVisualConfigSelector
{
    private Image m_Pass = null!,
        m_RewardIcon = null!;
    private Text m_UnlockCardBadge = null!;

    protected override void Build(Builder b) =>
        b.Fill(new Edges(0, 30, 0, 126))
            .Child("Pass", c => c.At(-230, -10).Turn(new Vector3(0, 0, 6)).Image(out m_Pass, size: new(330, 330)))
            .Image(out m_RewardIcon, size: new(440, 380), at: new(180, 0))
            .Child("Badge", c => c.Size(0, 0).At(400, -150).Sticker(out m_UnlockCardBadge, ""));

    protected override void SelectAssets(SeasonVisualConfig skin)
    {
        var promoted = m_SeasonsManager.PromotedReward?.RewardTypeDef;
        // This banner takes the place of the frame's own hero, so it needs a FeatureFrame above
        // it.
        Above<FeatureFrame>()!.Hero.Enabled = false;
        m_Pass.Sprite = skin.SeasonPassBackground ?? Content.Sprite("icons/season-pass");
        // The first picture that exists wins: the promoted reward's icon, then the skin's big
        // icon, then the hero of its look.
        m_RewardIcon.Sprite = promoted?.Icon ?? skin.IconBig ?? skin.Look.Hero;
        // The text's parent is switched, so that the sticker goes along with the text.
        m_UnlockCardBadge.Parent!.Active = promoted is UnlockCardRewardType;
        if (promoted is UnlockCardRewardType unlock)
            m_UnlockCardBadge.Value = BadgeOf(unlock.CardConfig.CardType);
    }

    /// <summary>
    /// A new card type needs a case here, or a popup that promotes such a card throws.
    /// </summary>
    private static string BadgeOf(CardType cardType) =>
        cardType switch
        {
            CardType.Cannon => Localization.GetTranslation("Season_NewCannonBadge"),
            CardType.Mob => Localization.GetTranslation("Season_NewMobBadge"),
            CardType.Champion => Localization.GetTranslation("Season_NewChampionBadge"),
            CardType.Ultimate => Localization.GetTranslation("Season_NewUltimateBadge"),
            _ => throw new ArgumentOutOfRangeException(nameof(cardType)),
        };
}
