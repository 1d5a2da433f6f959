using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Who has the pass and has left boxes in the storage is shown to them.</summary>
public sealed class PresentHuntSummaryMainMenuSequenceTrigger : ISequenceTrigger
{
    private readonly IPresentHuntEvent m_Hunt;
    private readonly UIFrame m_Frame;

    public PresentHuntSummaryMainMenuSequenceTrigger(IPresentHuntEvent hunt, UIFrame frame, HomeScreenSequenceRunner runner)
    {
        m_Hunt = hunt;
        m_Frame = frame;
        runner.AddTriggerSequence(this);
    }

    public SequenceOrder Order => SequenceOrder.PresentHuntSummary;
    public bool ShouldTriggerSequence => m_Hunt.ShouldShowPremiumStorage && !IsShown;

    private bool IsShown => m_Frame.IsVisible<PresentsHuntsPremiumStoragePopup>();

    public IEnumerator<Wait> TriggerSequence()
    {
        m_Frame.Open<PresentsHuntsPremiumStoragePopup>(new PresentsHuntsPremiumStoragePopupProperties(showTutorial: false));
        yield return Wait.Until(() => !IsShown);
    }
}
