namespace Tumbrix.Events;

/// <summary>All stories that a remote record can switch on.</summary>
public sealed class StoryManagerSettings : Asset
{
    public List<StorySettings> Stories = [];

    public StorySettings? GetSettings(string? storyId) => Stories.Find(story => story.StoryId == storyId);
}
