using Newtonsoft.Json;
using Tumbrix.Data;

namespace Tumbrix.Events;

/// <summary>The stories that the player has met. The device's own record always wins.</summary>
public sealed class StoryModeEventData : BaseData
{
    public List<StoryData> Stories = [];

    public StoryData GetData(string storyId)
    {
        if (Stories.Find(story => story.StoryId == storyId) is { } known)
            return known;
        Stories.Add(new() { StoryId = storyId });
        Save();
        return Stories[^1];
    }

    public override void InitFromDefaults() => Stories = [];

    public override void MergeWith(BaseData other) { }
}

public sealed class StoryData
{
    public string StoryId = "";
    public int StoryResources;

    /// <summary>Until then resources count twice; server time.</summary>
    public DateTime DoubleBoostEndTime;

    [JsonProperty("m_Chapters")]
    public List<ChapterData> Chapters = [];
}

public sealed class ChapterData
{
    [JsonProperty("m_Levels")]
    public List<LevelData> Levels = [];

    /// <summary>0 before the player has voted.</summary>
    public int VotedOption;

    public int Tier;

    public LevelData GetOrCreateLevelData(int index)
    {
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

public enum ELevelState
{
    Lock = 0,
    Unlock = 1,
    Played = 2,
    Completed = 3,
    Claimed = 4,
}
