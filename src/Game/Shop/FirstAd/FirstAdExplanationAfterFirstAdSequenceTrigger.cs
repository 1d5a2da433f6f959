using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Explains on the home page what the player has just seen for the first time.</summary>
public sealed class FirstAdExplanationAfterFirstAdSequenceTrigger(FirstAdExplanationManager explanation) : ISequenceTrigger, IReadyToTriggerSequence
{
    private bool? m_OpeningTheShop;

    /// <summary>The home page arrives behind the interstitial, before that has ended.</summary>
    public Signal OnSequenceReadyToTrigger => explanation.FirstAdEnded;

    public SequenceOrder Order => SequenceOrder.FirstAdExplanation;
    public bool ShouldTriggerSequence => explanation.ShouldShowFirstAdExplanationPopup(FirstAdExplanationPlacement.AfterFirstAd);
    public bool ShouldBreakSequenceAfterComplete => m_OpeningTheShop == true;

    public IEnumerator<Wait> TriggerSequence()
    {
        m_OpeningTheShop = null;
        explanation.Explain(wantsShop => m_OpeningTheShop = wantsShop);
        yield return Wait.Until(() => m_OpeningTheShop is not null);
    }
}
