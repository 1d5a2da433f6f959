/*
 * Reads and changes one story's saved data for its event, its chapters and the cheats. It works on
 * the StoryData inside the shared record, so a change is seen by whoever holds the same objects.
 */
namespace Tumbrix.Events;

/// <summary>One story's part of the record. Every change saves the whole of it.</summary>
public sealed class StoryModeEventDataManager(StoryModeEventData record, string storyId)
{
    private readonly StoryData m_Data = record.GetData(storyId) ?? record.Add(storyId);

    public int StoryResources => m_Data.StoryResources;

    public void AddResources(int amount)
    {
        // A negative amount spends. Nothing is checked here, so the caller must know that there is
        // enough.
        m_Data.StoryResources += amount;
        Save();
    }

    public DateTime DoubleBoostEndTime => m_Data.DoubleBoostEndTime;

    public void SetDoubleResources(DateTime endTime)
    {
        m_Data.DoubleBoostEndTime = endTime;
        Save();
    }

    public ChapterData GetOrCreateChapterData(int index)
    {
        // Chapters added here are not saved until the next Save.
        while (m_Data.Chapters.Count <= index)
            m_Data.Chapters.Add(new());
        return m_Data.Chapters[index];
    }

    /// <summary>As if all levels before this one had been won and claimed.</summary>
    public void SetCurrentLevel(int chapterIndex, int levelIndex)
    {
        // Covers only levels that already have an entry. With four levels and a levelIndex of 2
        // they become Claimed, Claimed, Unlock, Lock.
        foreach (var (index, level) in GetOrCreateChapterData(chapterIndex).Levels.Index())
            level.State =
                index < levelIndex ? ELevelState.Claimed
                : index == levelIndex ? ELevelState.Unlock
                : ELevelState.Lock;
        Save();
    }

    public void SetTierIndex(int chapterIndex, int tierIndex)
    {
        // Leaves the levels' states alone; SetCurrentLevel resets those.
        GetOrCreateChapterData(chapterIndex).Tier = tierIndex;
        Save();
    }

    public void Save() => record.Save();
}
