using Tumbrix.Battle;
using Tumbrix.Progression;

namespace Tumbrix.UI;

/// <summary>Once on each device, after the first level, points at the play button.</summary>
public sealed class BattlePresentationSequenceTrigger(
    ProgressionManager progression,
    GameEventsDispatcher events,
    UIFrame frame,
    NewFooterConfiguration footer
) : ISequenceTrigger
{
    private const int BattleHighlightLevel = 2;
    private const string PresentedKey = "GU_HighLightBattle_presented"; // no text

    public SequenceOrder Order => SequenceOrder.BattlePresentation;

    public bool ShouldTriggerSequence => progression.Level + 1 == BattleHighlightLevel && !AlreadyPresented;

    private static bool AlreadyPresented => Prefs.Int(PresentedKey) == 1;

    public IEnumerator<Wait> TriggerSequence()
    {
        var home = frame.GetScreen<MainMenuScreen>()!.HomeScreen;
        // Who has opened another page meanwhile, or is off to his battle, knows his way.
        if (!home.ActiveInTree || events.CurrentPhase == GamePhase.MATCHMAKING)
            yield break;
        frame.Open(
            footer.Enabled ? typeof(BattleHighlightPopupSmall) : typeof(BattleHighlightPopup),
            new BattleHighlightPopupScreenProperties(() => Prefs.Set(PresentedKey, 1))
        );
        yield return Wait.Until(() => AlreadyPresented);
    }
}
