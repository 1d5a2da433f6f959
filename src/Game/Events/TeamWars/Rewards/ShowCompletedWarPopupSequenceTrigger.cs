using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>A finished war is shown and collected on the way to the main menu.</summary>
public sealed class ShowCompletedWarPopupSequenceTrigger(MobWarsManager manager, UIFrame frame) : ISequenceTrigger
{
    public SequenceOrder Order => SequenceOrder.CompletedWar;
    public bool ShouldTriggerSequence => manager.State == EEventState.Finished;

    public IEnumerator<Wait> TriggerSequence()
    {
        frame.Open<MobWarsResultsScreen>(new ScreenPropertiesBase(BackgroundVisibility.Hide));
        yield return Wait.Until(() => !frame.IsVisible<MobWarsResultsScreen>() && !frame.IsVisible<MobWarsRewardScreen>());
    }
}
