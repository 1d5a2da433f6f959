using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>A card of the season's premium track leads to the pass, and then to its tier once that is reached.</summary>
public sealed class SeasonPassCardOffer(ISeasonsManager seasons, IPreludeSeasonManager prelude, UIFrame frame) : ILockedCardOffer
{
    public string CaptionKey => seasons.HasPremium ? "Kit_Claim" : "Armory_GetPass";

    public bool Offers(CardData card) =>
        IsOfThisPass(card) && (!seasons.HasPremium || StepOf(card) is { } step && seasons.CanBeClaimed(step.Tier, isPremium: true));

    /// <summary>He is told where on the track the card waits for him, unless the pass comes first. Who is still at his first chapters has no season yet.</summary>
    public string? Condition(CardData card)
    {
        if (prelude.IsFeatureEnabled && card.UnlockCondition.ConditionType is UnlockConditionType.SeasonFree or UnlockConditionType.SeasonPass)
            return Localization.GetTranslation("ArmoryUpgrade_LaterSeason");
        return IsOnTrack(card) && (seasons.HasPremium || !IsOfThisPass(card)) && StepOf(card) is { } step
            ? Localization.GetFormattedTranslation("ArmoryUpgrade_SeasonPassTier", step.Tier)
            : null;
    }

    public void Show(CardData card, Action onPurchased)
    {
        if (seasons.HasPremium)
            frame.GetScreen<MainMenuScreen>()!.NavBarScreensController.SelectScreen(ENavBarButton.SeasonScreen, shouldCloseOpenedPopups: true, card);
        else
            frame.Open<SeasonPassProductPopup>(
                new SeasonPassProductPopupProperties(showNoAds: true, isEarlyAccess: seasons.AnticipationTime > TimeSpan.Zero, onPurchased)
            );
    }

    private SeasonStepDefinition? StepOf(CardData card) =>
        seasons.SeasonSteps.FirstOrDefault(step => Unlocks(step.RewardDefinition, card) || Unlocks(step.PremiumRewardDefinition, card));

    private static bool Unlocks(RewardDefinition? reward, CardData card) =>
        reward?.RewardTypeDef is UnlockCardRewardType unlock && unlock.CardConfig == card.Config;

    private bool IsOfThisPass(CardData card) => card.UnlockCondition.ConditionType == UnlockConditionType.SeasonPass && IsOnTrack(card);

    private bool IsOnTrack(CardData card) =>
        card.UnlockCondition is { ConditionType: UnlockConditionType.SeasonFree or UnlockConditionType.SeasonPass, IsOfAnotherSeason: false }
        && seasons.IsFeatureEnabled
        && !prelude.IsFeatureEnabled;
}
