/*
 * Moves the player through one chapter on top of its saved data. A level goes from Unlock over
 * Played and Completed to Claimed, and the claim unlocks the next one. Once the last is claimed,
 * TierUp starts the row again or leaves the chapter completed. The vote is recorded in the same
 * data and sent through the backend.
 */
namespace Tumbrix.Events;

/// <summary>A row of levels that is played through once for each tier. Its first pass ends in a vote.</summary>
public sealed class StoryModeChapter
{
    private readonly StoryModeEventDataManager m_Story;
    private readonly StoryModeEventBackend m_Backend;
    private readonly ChapterData m_Data;
    private readonly StoryLevel[] m_Levels;
    private readonly string m_StoryId;
    private readonly int m_Index;

    public StoryModeChapter(ChapterSettings settings, StoryModeEventDataManager story, StoryModeEventBackend backend, string storyId, int index)
    {
        Settings = settings;
        m_Story = story;
        m_Backend = backend;
        m_StoryId = storyId;
        m_Index = index;
        m_Data = story.GetOrCreateChapterData(index);
        // Adds saved entries for levels that have none yet. Each StoryLevel shares its entry with
        // the record, so a change by the data manager shows here at once.
        m_Levels = [.. settings.Levels.Select((level, i) => new StoryLevel(level, m_Data.GetOrCreateLevelData(i), story.Save))];
    }

    public ChapterSettings Settings { get; }
    public IReadOnlyList<StoryLevel> Levels => m_Levels;
    public int TierIndex => m_Data.Tier;
    public int VotedOption => m_Data.VotedOption;
    /// <summary>
    /// Null while no level is open, as before StartChapter or while a won level waits for its
    /// claim.
    /// </summary>
    public StoryLevel? CurrentLevel => Array.Find(m_Levels, level => level.CanBePlayed);

    /// <summary>All tiers are done.</summary>
    public bool IsCompleted => TierIndex >= Settings.MaxTier;

    /// <summary>This tier is done.</summary>
    public bool IsFinished => m_Levels[^1].State == ELevelState.Claimed;

    public bool CanShowVoting => TierIndex > 0 || IsFinished;
    /// <summary>
    /// Stays false until the server has told of the episode.
    /// </summary>
    public bool CanVote => TierIndex == 0 && VotedOption == 0 && GetEpisodeVoteInfo() is { IsOpen: true };

    public StoryLevel? GetLevel(int index) => m_Levels.ElementAtOrDefault(index);

    public bool HasCompletedLevel() => Array.Exists(m_Levels, level => level.State == ELevelState.Completed);

    public EpisodeInfo? GetEpisodeVoteInfo() => m_Backend.GetEpisodeInfo(m_Index);

    public void StartChapter() => m_Levels[0].SetState(ELevelState.Unlock);

    public void ClaimLevel(int index)
    {
        m_Levels[index].SetState(ELevelState.Claimed);
        // After the last level there is no next one, and the chapter is finished.
        GetLevel(index + 1)?.SetState(ELevelState.Unlock);
    }

    public void TierUp()
    {
        // Goes one past the last index to mark the end: with a MaxTier of 2, the step from 1 to 2
        // completes the chapter and its levels stay claimed. Otherwise SetCurrentLevel unlocks the
        // first level, locks the others and saves the new tier with them.
        m_Data.Tier++;
        if (IsCompleted)
            m_Story.Save();
        else
            m_Story.SetCurrentLevel(m_Index, 0);
    }

    public void Vote(int option, Action? finishCallback)
    {
        // Recorded before the request goes out, so CanVote turns false without waiting for the
        // server.
        m_Data.VotedOption = option;
        m_Story.Save();
        m_Backend.Vote(m_StoryId, m_Index, option, finishCallback);
    }
}
