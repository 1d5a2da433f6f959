using Tumbrix.UI;

namespace Tumbrix.Meta;

/// <summary>The ways from one base to the others: the journey while the bases are made by hand, after them the viewer.</summary>
public sealed class DioramaNavigation(
    DioramaJourneyConfig config,
    DioramaProgressionDescriptor descriptor,
    PlayerDiorama diorama,
    MetaManager meta,
    UIFrame frame
)
{
    public bool HasJourney(int dioramaIndex) => config.Enabled && dioramaIndex <= descriptor.OldDioramaCount;

    public void OnOpenDioramaViewerButtonPressed()
    {
        if (meta.ConstructionController is not DioramaWorldController world)
            return;
        if (HasJourney(diorama.DioramaIndex))
        {
            frame.Open<DioramaJourneyScreen>(new DioramaJourneyScreenProperties());
            return;
        }
        var menu = frame.GetScreen<MainMenuScreen>()!;
        menu.HideEverything();
        frame.Open<DioramaViewerScreen>(new DioramaViewerScreenProperties(world, menu.ReturnToNavBarScreens));
    }

    public void OpenCompletedJourney(Action closed) =>
        frame.Open<DioramaJourneyScreen>(new DioramaJourneyScreenProperties { CompletedAnimation = true, CloseCallback = closed });

    /// <summary>Only for the player who has just completed the very last base.</summary>
    public IEnumerator<Wait> ShowComingSoonPopup()
    {
        if (diorama.DioramaIndex != descriptor.DioramaCount)
            yield break;
        bool isClosed = false;
        frame.Open<ContactPopup>(new ContactPopupProperties(() => isClosed = true));
        yield return Wait.Until(() => isClosed);
    }
}
