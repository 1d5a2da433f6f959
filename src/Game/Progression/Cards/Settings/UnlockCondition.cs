using Tumbrix.Core;
using Tumbrix.Meta;

namespace Tumbrix.Progression;

public enum UnlockConditionType
{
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

    public readonly bool IsUnlockSegment(int dioramaSegmentIndex) =>
        ConditionType == UnlockConditionType.UnlockDioramaSection && dioramaSegmentIndex == Value;

    /// <summary>Empty where nothing can be said.</summary>
    public readonly string GetUnlockConditionText(DioramaManager dioramas, MetaProgress progress, bool canBeDiscovered) =>
        ConditionType switch
        {
            UnlockConditionType.UnlockDioramaSection when progress.IsInCityMeta => CityText(
                progress.GetProgressIndexByDioramaIndex(dioramas.GetDioramaIndexFromTotalSegment(Value)) + 1,
                canBeDiscovered
            ),
            UnlockConditionType.UnlockDioramaSection => BaseText(dioramas, progress, canBeDiscovered),
            UnlockConditionType.IAP => Localization.GetTranslation("Premium_Title"),
            _ when IsOfAnotherSeason => Localization.GetTranslation("ArmoryUpgrade_LaterSeason"),
            UnlockConditionType.SeasonFree => Localization.GetTranslation(
                canBeDiscovered ? "ArmoryBlueprintUpgrade_SeasonFree" : "ArmoryUpgrade_SeasonFree"
            ),
            UnlockConditionType.SeasonPass => Localization.GetTranslation("ArmoryUpgrade_SeasonPass"),
            UnlockConditionType.PreludeSeasonChapter => Localization.GetFormattedTranslation("ArmoryUpgrade_PreludeSeasonFree", Value + 1),
            _ => "",
        };

    /// <summary>Names the part that brings it, when it stands; or the base, when that is its last one.</summary>
    private readonly string BaseText(DioramaManager dioramas, MetaProgress progress, bool canBeDiscovered)
    {
        int index = dioramas.GetDioramaIndexFromTotalSegment(Value),
            number = progress.GetProgressIndexByDioramaIndex(index) + 1,
            part = 1;
        while (dioramas.GetDioramaIndexFromTotalSegment(Value - part) == index)
            part++;
        if (dioramas.GetDioramaIndexFromTotalSegment(Value + 1) == index)
            return Localization.GetFormattedTranslation("ArmoryUpgradeLockedPart", number, part);
        return Localization.GetFormattedTranslation(canBeDiscovered ? "ArmoryBlueprintUpgradeLocked" : "ArmoryUpgradeLocked", number);
    }

    private static string CityText(int progress, bool canBeDiscovered) =>
        Localization.GetFormattedTranslation(
            progress <= 0 ? "ArmoryUpgradeLockedArsenal"
                : canBeDiscovered ? "ArmoryBlueprintUpgradeLockedTownHall"
                : "ArmoryUpgradeLockedTownHall",
            progress
        );
}
