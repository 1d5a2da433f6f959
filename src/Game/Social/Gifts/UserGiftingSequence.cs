using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>On the home page, gifts are handed over one after the other.</summary>
public sealed class UserGiftingSequence(UserGiftingManager gifts, UIFrame frame) : ISequenceTrigger
{
    public SequenceOrder Order => SequenceOrder.Gifts;

    public bool ShouldTriggerSequence => gifts.HasGifts;

    public IEnumerator<Wait> TriggerSequence()
    {
        foreach (var gift in gifts.GetGifts())
        {
            // An offer of the arrival may still be open.
            yield return Wait.Until(IsFree);
            frame.Open<GiftPopup>(new GiftPopupProperties(gift));
            yield return Wait.Until(IsFree);
        }
    }

    private bool IsFree() => frame.IsClear;
}
