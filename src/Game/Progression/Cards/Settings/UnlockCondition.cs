/*
 * Decides whether a segment of the base unlocks a card, and words the hint about how to get it.
 * What Value means depends on the type: a total segment number for the base, a chapter counted
 * from 0 for the prelude season, and for the two season types 0 marks another season. The hint's
 * cases are tried from top to bottom, so another season is recognised before the ordinary season
 * texts.
 */
using Tumbrix.Core;
using Tumbrix.Meta;

namespace Tumbrix.Progression;

public enum UnlockConditionType
{
    /// <summary>
    /// Being 0, this is also the type of a default condition, which with Value 0 is met from
    /// segment 0 on.
    /// </summary>
    UnlockDioramaSection = 0,
    WinLevels = 1,
    KillMobs = 2,
    IAP = 3,
    SeasonFree = 4,
    SeasonPass = 5,
    ChampionsLeagueRank = 6,
    Achievements = 7,
    PreludeSeasonChapter = 8,
    Reward = 9,
}

/// <summary>How a card is unlocked.</summary>
public record struct UnlockCondition(UnlockConditionType ConditionType, int Value)
{
    /// <summary>The season that runs puts 1 in the place of the designer's 0 for the cards on its track.</summary>
    public readonly bool IsOfAnotherSeason => ConditionType is UnlockConditionType.SeasonFree or UnlockConditionType.SeasonPass && Value == 0;

    /// <summary>Asked with the total number of the base's segment.</summary>
    public readonly bool WouldBeUnlockedAtDiorama(int dioramaSegmentIndex) =>
        ConditionType == UnlockConditionType.UnlockDioramaSection && dioramaSegmentIndex >= Value;

    /// <summary>
    /// True at the one segment that brings the card, not after it: with Value 5, segment 6 gives
    /// false here but true in WouldBeUnlockedAtDiorama.
    /// </summary>
    public readonly bool IsUnlockSegment(int dioramaSegmentIndex) =>
        ConditionType == UnlockConditionType.UnlockDioramaSection && dioramaSegmentIndex == Value;

    /// <summary>Empty where nothing can be said.</summary>
    public readonly string GetUnlockConditionText(DioramaManager dioramas, MetaProgress progress, bool canBeDiscovered) =>
        ConditionType switch
        {
            UnlockConditionType.UnlockDioramaSection => BaseText(
                progress.GetProgressIndexByDioramaIndex(dioramas.GetDioramaIndexFromTotalSegment(Value)) + 1,
                progress.IsInCityMeta,
                canBeDiscovered
            ),
            UnlockConditionType.IAP => Localization.GetTranslation("Premium_Title"),
            _ when IsOfAnotherSeason => Localization.GetTranslation("ArmoryUpgrade_LaterSeason"),
            UnlockConditionType.SeasonFree => Localization.GetTranslation(
                canBeDiscovered ? "ArmoryBlueprintUpgrade_SeasonFree" : "ArmoryUpgrade_SeasonFree"
            ),
            UnlockConditionType.SeasonPass => Localization.GetTranslation("ArmoryUpgrade_SeasonPass"),
            UnlockConditionType.PreludeSeasonChapter => Localization.GetFormattedTranslation("ArmoryUpgrade_PreludeSeasonFree", Value + 1),
            _ => "",
        };

    /// <summary>
    /// The number is a progress index plus 1, so an index of -1 arrives as 0. In the city that
    /// picks the arsenal text, whether or not the card can be discovered; outside the city the
    /// number has no influence on the key.
    /// </summary>
    private static string BaseText(int number, bool isCity, bool canBeDiscovered) =>
        Localization.GetFormattedTranslation(
            (isCity, canBeDiscovered) switch
            {
                (true, _) when number <= 0 => "ArmoryUpgradeLockedArsenal",
                (true, true) => "ArmoryBlueprintUpgradeLockedTownHall",
                (true, false) => "ArmoryUpgradeLockedTownHall",
                (false, true) => "ArmoryBlueprintUpgradeLocked",
                _ => "ArmoryUpgradeLocked",
            },
            number
        );
}
