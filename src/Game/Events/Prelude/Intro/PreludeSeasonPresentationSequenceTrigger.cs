/*
 * Opens the tutorial screen with the callbacks for the whole introduction, then holds the sequence
 * until the slides report that they have closed. Present runs only if the player goes past the
 * last slide.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Introduces the chapters on arrival. Who leaves before the last slide is asked again the next time.</summary>
public sealed class PreludeSeasonPresentationSequenceTrigger(IPreludeSeasonManager prelude, UIFrame uiFrame) : ISequenceTrigger
{
    public SequenceOrder Order => SequenceOrder.PreludePresentation;

    public bool ShouldTriggerSequence => prelude is { IsFeatureEnabled: true, CanPresentFeature: true };

    public bool ShouldBreakSequenceAfterComplete => true;

    public IEnumerator<Wait> TriggerSequence()
    {
        bool isClosed = false;
        uiFrame.Open<PreludeSeasonWidgetTutorialScreen>(
            new PreludeSeasonInfoScreenProperties(prelude.OnlinePlayersCount, Present, () => isClosed = true)
        );
        yield return Wait.Until(() => isClosed);
    }

    private void Present()
    {
        // Marked before the screen is selected, because its navigation button stays locked until
        // the feature counts as presented.
        prelude.MarkFeatureAsPresented();
        // Popups are left alone, since the slides are still open here and close themselves right
        // after.
        uiFrame.GetScreen<MainMenuScreen>()!.NavBarScreensController.SelectScreen(ENavBarButton.PreludeSeasonScreen, shouldCloseOpenedPopups: false);
    }
}
