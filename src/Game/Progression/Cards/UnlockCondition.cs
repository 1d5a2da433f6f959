/*
 * Pairs a way of unlocking with its number and answers for segments of the base; for other types
 * both checks give false.
 */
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
    /// <summary>Asked with the total number of the base's segment.</summary>
    public readonly bool WouldBeUnlockedAtDiorama(int dioramaSegmentIndex) => ConditionType == UnlockConditionType.UnlockDioramaSection && dioramaSegmentIndex >= Value;

    /// <summary>
    /// Matches the exact segment only: with Value 3, segment 4 no longer counts, though
    /// WouldBeUnlockedAtDiorama still accepts it.
    /// </summary>
    public readonly bool IsUnlockSegment(int dioramaSegmentIndex) => ConditionType == UnlockConditionType.UnlockDioramaSection && dioramaSegmentIndex == Value;
}
