using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Who has the pass and has left boxes in the storage is shown to them.</summary>
public sealed class PresentHuntSummaryMainMenuSequenceTrigger(IPresentHuntEvent hunt, UIFrame frame) : ISequenceTrigger
{
    public SequenceOrder Order => SequenceOrder.PresentHuntSummary;
    public bool ShouldTriggerSequence => hunt.ShouldShowPremiumStorage && !IsShown;

    private bool IsShown => frame.IsVisible<PresentsHuntsPremiumStoragePopup>();

    public IEnumerator<Wait> TriggerSequence()
    {
        frame.Open<PresentsHuntsPremiumStoragePopup>(new PresentsHuntsPremiumStoragePopupProperties());
        yield return Wait.Until(() => !IsShown);
    }
}
