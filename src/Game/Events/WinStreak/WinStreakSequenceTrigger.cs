using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Lets the streak's widget catch up whenever the home page comes.</summary>
public sealed class WinStreakSequenceTrigger(WinStreakManager streak, HomeScreen home) : ISequenceTrigger
{
    public SequenceOrder Order => SequenceOrder.WinStreakWidget;
    public bool ShouldTriggerSequence => true;
    public bool ShouldBreakSequenceAfterComplete => false;

    public IEnumerator<Wait> TriggerSequence()
    {
        yield return Wait.For(home.ShowDioramaHomeScreen());
        streak.RefreshVisuals();
    }
}
