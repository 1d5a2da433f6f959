using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>A card of the season's premium track leads to the pass.</summary>
public sealed class SeasonPassCardOffer(ISeasonsManager seasons, IPreludeSeasonManager prelude, UIFrame frame) : ILockedCardOffer
{
    public string CaptionKey => "Armory_GetPass";

    public bool Offers(CardData card) => IsOfThisPass(card) && !seasons.HasPremium;

    /// <summary>Who has the pass is told where on the track the card waits for him. Who is still at his first chapters has no season yet.</summary>
    public string? Condition(CardData card)
    {
        if (prelude.IsFeatureEnabled && card.UnlockCondition.ConditionType is UnlockConditionType.SeasonFree or UnlockConditionType.SeasonPass)
            return Localization.GetTranslation("ArmoryUpgrade_LaterSeason");
        return IsOfThisPass(card) && seasons.HasPremium && seasons.SeasonSteps.FirstOrDefault(step => Unlocks(step, card)) is { } step
            ? Localization.GetFormattedTranslation("ArmoryUpgrade_SeasonPassTier", step.Tier)
            : null;
    }

    public void Show(CardData card, Action onPurchased) =>
        frame.Open<SeasonPassProductPopup>(
            new SeasonPassProductPopupProperties(showNoAds: true, isEarlyAccess: seasons.AnticipationTime > TimeSpan.Zero, onPurchased)
        );

    private static bool Unlocks(SeasonStepDefinition step, CardData card) =>
        step.PremiumRewardDefinition?.RewardTypeDef is UnlockCardRewardType unlock && unlock.CardConfig == card.Config;

    private bool IsOfThisPass(CardData card) =>
        card.UnlockCondition is { ConditionType: UnlockConditionType.SeasonPass, IsOfAnotherSeason: false }
        && seasons.IsFeatureEnabled
        && !prelude.IsFeatureEnabled;
}
