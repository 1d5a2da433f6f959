/*
 * Holds the chapters with their missions and rewards, and checks that they can be played through
 * in order. Validate yields one message for each problem and goes on, so a single run can report
 * several. It leans on CanBeHadIn to find missions whose card the player could not own yet.
 */
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>The chapters, in the order in which they are played.</summary>
public sealed class PreludeSeasonSettings : Asset
{
    /// <summary>Games that the player has played before he is introduced. His missions count from the first.</summary>
    public int MinLevelToPresent = 2;

    public int ConcurrentVisibleMissions = 3;
    public List<PreludeSeasonChapterSettings> Chapters = [];

    public static PreludeSeasonSettings Shipped => Content.Get<PreludeSeasonSettings>("prelude/chapters")!;

    public override IEnumerable<string> Validate()
    {
        if (ConcurrentVisibleMissions < 1)
            yield return "must show a mission";
        // The pattern needs a last element, so an empty list of chapters is reported here too.
        if (Chapters is not [.., { ChapterReward.RewardTypeDef: UnlockFeatureRewardType }])
            yield return "the last chapter must unlock the seasons";
        if (Chapters.Exists(chapter => chapter.Missions.Count == 0))
            yield return "a chapter without missions never ends";
        foreach (string problem in Chapters.SelectMany(chapter => chapter.ChapterReward.Validate()))
            yield return problem;
        foreach (string problem in MissionSetting.Validate(Chapters.SelectMany(chapter => chapter.Missions)))
            yield return problem;
        foreach (var (index, chapter) in Chapters.Index())
        foreach (var mission in chapter.Missions)
            if (mission.TaskSetting.TargetCardConfig is { } card && !CanBeHadIn(index, card))
                yield return $"mission {mission.Id} needs a card that neither the base nor an earlier chapter gives";
    }

    private bool CanBeHadIn(int chapterIndex, CardConfig card)
    {
        // The first chapter whose reward unlocks this card, or -1 when there is none.
        int giver = Chapters.FindIndex(chapter => (chapter.ChapterReward.RewardTypeDef as UnlockCardRewardType)?.CardConfig == card);
        // A chapter pays after its missions, so a card from chapter 2 serves missions from chapter
        // 3 on, not those of chapter 2. Without a giver, only a card unlocked by a diorama section
        // passes.
        return giver < 0 ? card.UnlockCondition.ConditionType == UnlockConditionType.UnlockDioramaSection : giver < chapterIndex;
    }
}

public sealed class PreludeSeasonChapterSettings
{
    public string NameKey = "";

    /// <summary>Given when every mission is claimed or skipped.</summary>
    public RewardDefinition ChapterReward = new();

    public List<MissionSetting> Missions = [];
}
