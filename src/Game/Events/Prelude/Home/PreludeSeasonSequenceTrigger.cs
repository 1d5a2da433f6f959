using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>On the home page the widget catches up with what the missions have counted.</summary>
public sealed class PreludeSeasonSequenceTrigger(IPreludeSeasonManager prelude, PreludeSeasonWidget widget, HomeScreen home)
    : ISequenceTrigger,
        IReadyToTriggerSequence
{
    /// <summary>A few are completed on the page itself, as in the profile.</summary>
    public Signal OnSequenceReadyToTrigger => prelude.OnMissionCompleted;

    public SequenceOrder Order => SequenceOrder.PreludeWidget;

    public bool ShouldTriggerSequence => widget.ShouldShowWidget;

    public IEnumerator<Wait> TriggerSequence()
    {
        yield return Wait.For(home.ShowDioramaHomeScreen());
        yield return Wait.For(widget.Run(widget.ShowUpdateAnimation()));
    }
}
