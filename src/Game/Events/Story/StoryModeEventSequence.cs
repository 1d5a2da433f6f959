using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>After a story level was won, the chapter opens by itself and pays for it.</summary>
public sealed class StoryModeEventSequence(StoryModeEventsManager stories, UIFrame frame, Lazy<GameFlowManager> flow) : ISequenceTrigger
{
    public SequenceOrder Order => SequenceOrder.Story;
    public bool ShouldTriggerSequence => stories.Events.Any(story => story.HasCompletedLevel());

    public IEnumerator<Wait> TriggerSequence()
    {
        foreach (var story in stories.Events.Where(story => story.HasCompletedLevel()))
            yield return Wait.For(Show(story));
    }

    private IEnumerator<Wait> Show(StoryModeEvent story)
    {
        bool isClosed = false;
        frame.Open<StoryModeChapterScreen>(new StoryModeChapterProperties(story, story.DefaultChapter, () => isClosed = true));
        // The player may go straight on to the next level. Then the rest of this arrival ends with the menu, and is shown at the next.
        yield return Wait.Until(() => isClosed && flow.Value.IsInMainMenu);
    }
}
