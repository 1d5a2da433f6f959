using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Who has the pass and has left boxes in the storage is shown to them. Who has no pass is, before the hunt ends without him.</summary>
public sealed class PresentHuntSummaryMainMenuSequenceTrigger(IPresentHuntEvent hunt, UIFrame frame) : ISequenceTrigger
{
    public SequenceOrder Order => SequenceOrder.PresentHuntSummary;
    public bool ShouldTriggerSequence => (hunt.ShouldShowPremiumStorage || hunt.ShouldRemindOfStorage) && !IsShown;

    private bool IsShown => frame.IsVisible<PresentsHuntsPremiumStoragePopup>();

    public IEnumerator<Wait> TriggerSequence()
    {
        string noteKey = "";
        if (hunt.ShouldRemindOfStorage)
        {
            noteKey = "Holiday_Piggybank_Reminder";
            hunt.OnStorageReminderShown();
        }
        frame.Open<PresentsHuntsPremiumStoragePopup>(new PresentsHuntsPremiumStoragePopupProperties(noteKey));
        yield return Wait.Until(() => !IsShown);
    }
}
