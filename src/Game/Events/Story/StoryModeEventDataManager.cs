using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>One story's part of the record. Every change saves the whole of it.</summary>
public sealed class StoryModeEventDataManager(StoryModeEventData record, string storyId)
{
    private readonly StoryData m_Data = record.GetData(storyId) ?? record.Add(storyId);

    public int StoryResources => m_Data.StoryResources;

    public void AddResources(int amount)
    {
        m_Data.StoryResources += amount;
        Save();
    }

    /// <param name="length">How long the boost lasts.</param>
    public DateTime GetDoubleBoostEnd(TimeSpan length) =>
        StoredTime.BeganSince(m_Data.DoubleBoostEndTime.Plus(-length), m_Data.DoubleBoostSince).Plus(length);

    /// <summary>The boost lasts no longer for a clock that was ahead or is behind.</summary>
    public void FollowClock(TimeSpan length, DateTime now)
    {
        if (StoredTime.Follow(m_Data.DoubleBoostEndTime.Plus(-length), ref m_Data.DoubleBoostSince, now))
            Save();
    }

    public void SetDoubleResources(DateTime endTime)
    {
        m_Data.DoubleBoostEndTime = endTime;
        m_Data.DoubleBoostSince = default;
        Save();
    }

    public ChapterData GetOrCreateChapterData(int index)
    {
        while (m_Data.Chapters.Count <= index)
            m_Data.Chapters.Add(new());
        return m_Data.Chapters[index];
    }

    /// <summary>As if all levels before this one had been won and claimed.</summary>
    public void SetCurrentLevel(int chapterIndex, int levelIndex)
    {
        foreach (var (index, level) in GetOrCreateChapterData(chapterIndex).Levels.Index())
            level.State =
                index < levelIndex ? ELevelState.Claimed
                : index == levelIndex ? ELevelState.Unlock
                : ELevelState.Lock;
        Save();
    }

    public void SetTierIndex(int chapterIndex, int tierIndex)
    {
        GetOrCreateChapterData(chapterIndex).Tier = tierIndex;
        Save();
    }

    public void Save() => record.Save();
}
