/*
 * Holds the saved progress of each story: its resource, the end of its boost, and the tier, vote
 * and levels of its chapters. MergeWith joins two records by story id, and the Merge methods go on
 * down to chapters and levels, which are matched by their position. The further progress wins, but
 * a vote already in this record is kept.
 */
using Newtonsoft.Json;
using Tumbrix.Data;

namespace Tumbrix.Events;

/// <summary>The stories that the player has met.</summary>
public sealed class StoryModeEventData : BaseData
{
    public List<StoryData> Stories = [];

    /// <summary>Null for a story that the player hasn't met.</summary>
    public StoryData? GetData(string storyId) => Stories.Find(story => story.StoryId == storyId);

    /// <summary>
    /// Doesn't look for an existing entry, so call it only after GetData gave null: GetData finds
    /// the first entry and would never reach a second with the same id.
    /// </summary>
    public StoryData Add(string storyId)
    {
        Stories.Add(new() { StoryId = storyId });
        Save();
        return Stories[^1];
    }

    public override void InitFromDefaults() => Stories = [];

    public override void MergeWith(BaseData other)
    {
        if (other is not StoryModeEventData o)
            return;
        foreach (var story in o.Stories)
        {
            if (GetData(story.StoryId) is { } own)
                own.Merge(story);
            else
                Stories.Add(story);
        }
    }
}

public sealed class StoryData
{
    public string StoryId = "";
    public int StoryResources;

    /// <summary>Until then resources count twice; server time.</summary>
    public DateTime DoubleBoostEndTime;

    /// <summary>
    /// The key in the saved record; under another name, chapters saved before would not be read.
    /// </summary>
    [JsonProperty("m_Chapters")]
    public List<ChapterData> Chapters = [];

    public void Merge(StoryData other)
    {
        // The larger and not the sum, which would count earnings twice that both records share:
        // 300 and 250 give 300.
        StoryResources = Math.Max(StoryResources, other.StoryResources);
        if (other.DoubleBoostEndTime > DoubleBoostEndTime)
            DoubleBoostEndTime = other.DoubleBoostEndTime;
        for (int i = 0; i < other.Chapters.Count; i++)
        {
            if (i < Chapters.Count)
                Chapters[i].Merge(other.Chapters[i]);
            else
                Chapters.Add(other.Chapters[i]);
        }
    }
}

public sealed class ChapterData
{
    [JsonProperty("m_Levels")]
    public List<LevelData> Levels = [];

    /// <summary>0 before the player has voted.</summary>
    public int VotedOption;

    public int Tier;

    public void Merge(ChapterData other)
    {
        if (VotedOption == 0)
            VotedOption = other.VotedOption;
        // A new tier begins with the first level.
        if (other.Tier > Tier)
            (Tier, Levels) = (other.Tier, other.Levels);
        // States are compared only within the same tier, as a claimed level of an older tier is
        // behind an open one of a newer. If the other tier was just taken over, both lists are the
        // same object and nothing changes.
        for (int i = 0; i < other.Levels.Count && other.Tier == Tier; i++)
            if (other.Levels[i].State > GetOrCreateLevelData(i).State)
                Levels[i] = other.Levels[i];
    }

    public LevelData GetOrCreateLevelData(int index)
    {
        // Fills the gap with locked levels: index 2 on an empty list adds three.
        while (Levels.Count <= index)
            Levels.Add(new());
        return Levels[index];
    }
}

public sealed class LevelData
{
    [JsonProperty("m_State")]
    public ELevelState State;
}

/// <summary>
/// The order is the order of progress, on which the comparison in Merge relies. Lock must stay 0,
/// as it is the state of a new LevelData.
/// </summary>
public enum ELevelState
{
    Lock = 0,
    Unlock = 1,
    Played = 2,
    Completed = 3,
    Claimed = 4,
}
