using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>On the way to the main menu the player sees which cards his base has unlocked.</summary>
public sealed class UnlockedCardPresentationSequence(ArmoryManager armory, CardsPresenter presenter) : ISequenceTrigger
{
    public SequenceOrder Order => SequenceOrder.UnlockedCards;

    public bool ShouldTriggerSequence => armory.CardsToPresent.Count > 0;

    public IEnumerator<Wait> TriggerSequence() => presenter.PresentationRoutine();
}
