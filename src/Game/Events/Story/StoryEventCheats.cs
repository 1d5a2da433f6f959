/*
 * Changes a story's saved progress from the debug panel and opens its conversations. The values
 * typed in are clamped to the chosen chapter before use, and go through the same data manager as
 * the running event.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Chapters, levels and tiers count from 1 here.</summary>
public sealed class StoryEventCheats(StoryModeEventDataManager data, StorySettings settings, UIFrame frame)
{
    public int Chapter { get; set; } = 1;
    public int Level { get; set; } = 1;
    public int Resources { get; set; }
    public int Tier { get; set; } = 1;

    private int ChapterIndex => Math.Clamp(Chapter - 1, 0, settings.Chapters.Count - 1);
    private int LevelIndex => Math.Clamp(Level - 1, 0, Chosen.Levels.Count - 1);
    /// <summary>
    /// Stops at the last tier that can be played, so this cheat can't complete a chapter: with a
    /// MaxTier of 3, an entry of 9 gives index 2.
    /// </summary>
    private int TierIndex => Math.Clamp(Tier - 1, 0, Chosen.MaxTier - 1);
    private ChapterSettings Chosen => settings.Chapters[ChapterIndex];

    public void SetCurrentLevel() => data.SetCurrentLevel(ChapterIndex, LevelIndex);

    public void AddResources() => data.AddResources(Resources);

    public void SetTier() => data.SetTierIndex(ChapterIndex, TierIndex);

    /// <summary>Level 0 is the chapter's intro.</summary>
    public void ShowConversation() =>
        frame.Open<StoryPopup>(new StoryPopupProperties(Level == 0 ? Chosen.Intro : Chosen.Levels[LevelIndex].Conversation));
}
