/*
 * Puts a prepared player partway into a story: Give writes resources, tier and level under StoryId
 * through a data manager that it builds itself, all before it returns its completed task.
 */
using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>How far a prepared player has read.</summary>
public sealed class StoryShare : PlayerShare
{
    public string StoryId = "";
    public int Resources,
        TierIndex,
        LevelIndex;

    [Inject]
    private StoryModeEventData m_Record = null!;

    public override Task Give()
    {
        var story = new StoryModeEventDataManager(m_Record, StoryId);
        story.AddResources(Resources);
        story.SetTierIndex(0, TierIndex);
        story.SetCurrentLevel(0, LevelIndex);
        return Task.CompletedTask;
    }
}
