/*
 * Supplies the home screen with a sequence for the loadout widget, which asks to run for as long
 * as the widget reports progress not yet shown.
 */
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class LoadOutChallengeUi(UIFrame frame, Instantiator instantiator, HomeScreenSequenceRunner sequenceRunner)
    : ChallengeUi<LoadoutChallengeWidget>(frame, instantiator, sequenceRunner)
{
    protected override ISequenceTrigger CreateSequence(MainMenuScreen menu, LoadoutChallengeWidget widget) =>
        new LoadoutChallengeSequenceTrigger(menu.HomeScreen, widget);
}

/// <summary>Lets the widget's bar catch up with the mission.</summary>
public sealed class LoadoutChallengeSequenceTrigger(HomeScreen home, LoadoutChallengeWidget widget) : ISequenceTrigger
{
    public SequenceOrder Order => SequenceOrder.LoadoutChallengeWidget;
    public bool ShouldTriggerSequence => widget.HasProgressToShow;

    public IEnumerator<Wait> TriggerSequence()
    {
        // The home screen comes up first, and the bar starts to fill after that wait has ended.
        yield return Wait.For(home.ShowDioramaHomeScreen());
        yield return Wait.For(widget.Run(widget.SetProgressIfPossible()));
    }
}
