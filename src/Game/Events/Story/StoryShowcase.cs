/*
 * Opens the story "lost_key" at its default chapter as soon as it starts; that story has to exist,
 * since its default chapter is read straight from GetEvent's result.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

[PlayerShowcase("story", "day-60")]
public sealed class StoryShowcase : Component
{
    [Inject]
    private StoryModeEventsManager m_Stories = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    protected override void OnStart()
    {
        var story = m_Stories.GetEvent("lost_key")!;
        m_Frame.Open<StoryModeChapterScreen>(new StoryModeChapterProperties(story, story.DefaultChapter));
    }
}
