using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>A card of the season leads to its tier once that is reached; one of the premium track leads to the pass before.</summary>
public sealed class SeasonPassCardOffer(ISeasonsManager seasons, IPreludeSeasonManager prelude, UIFrame frame) : ILockedCardOffer
{
    public string CaptionKeyOf(CardData card) => NeedsPass(card) ? "Armory_GetPass" : "Kit_Claim";

    public bool Offers(CardData card) =>
        NeedsPass(card) || IsOnTrack(card) && StepOf(card) is { } step && seasons.CanBeClaimed(step.Tier, IsPremium(card));

    /// <summary>He is told where on the track the card waits for him, unless the pass comes first. Who is still at his first chapters has no season yet.</summary>
    public string? Condition(CardData card)
    {
        if (prelude.IsFeatureEnabled && card.UnlockCondition.ConditionType is UnlockConditionType.SeasonFree or UnlockConditionType.SeasonPass)
            return Localization.GetTranslation("ArmoryUpgrade_LaterSeason");
        return IsOnTrack(card) && !NeedsPass(card) && StepOf(card) is { } step
            ? Localization.GetFormattedTranslation("ArmoryUpgrade_SeasonPassTier", step.Tier)
            : null;
    }

    public void Show(CardData card, Action onPurchased)
    {
        if (NeedsPass(card))
            frame.Open<SeasonPassProductPopup>(
                new SeasonPassProductPopupProperties(showNoAds: true, isEarlyAccess: seasons.AnticipationTime > TimeSpan.Zero, onPurchased)
            );
        else
            frame
                .GetScreen<MainMenuScreen>()!
                .NavBarScreensController.SelectScreen(ENavBarButton.SeasonScreen, shouldCloseOpenedPopups: true, StepOf(card)!);
    }

    private SeasonStepDefinition? StepOf(CardData card) =>
        seasons.SeasonSteps.FirstOrDefault(step => Unlocks(step.RewardDefinition, card) || Unlocks(step.PremiumRewardDefinition, card));

    private static bool Unlocks(RewardDefinition? reward, CardData card) =>
        reward?.RewardTypeDef is UnlockCardRewardType unlock && unlock.CardConfig == card.Config;

    private bool NeedsPass(CardData card) => IsPremium(card) && IsOnTrack(card) && !seasons.HasPremium;

    private static bool IsPremium(CardData card) => card.UnlockCondition.ConditionType == UnlockConditionType.SeasonPass;

    private bool IsOnTrack(CardData card) =>
        card.UnlockCondition is { ConditionType: UnlockConditionType.SeasonFree or UnlockConditionType.SeasonPass, IsOfAnotherSeason: false }
        && seasons.IsFeatureEnabled
        && !prelude.IsFeatureEnabled;
}
