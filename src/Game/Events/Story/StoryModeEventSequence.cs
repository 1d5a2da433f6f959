using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>After a story level was won, the chapter opens by itself and pays for it.</summary>
public sealed class StoryModeEventSequence(StoryModeEvent story, UIFrame frame, Lazy<GameFlowManager> flow) : ISequenceTrigger
{
    public SequenceOrder Order => SequenceOrder.Story;
    public bool ShouldTriggerSequence => story.HasCompletedLevel();

    public IEnumerator<Wait> TriggerSequence()
    {
        bool isClosed = false;
        frame.Open<StoryModeChapterScreen>(new StoryModeChapterProperties(story, story.DefaultChapter, () => isClosed = true));
        // The player may go straight on to the next level. Then the rest of this arrival ends with the menu, and is shown at the next.
        yield return Wait.Until(() => isClosed && flow.Value.IsInMainMenu);
    }
}
