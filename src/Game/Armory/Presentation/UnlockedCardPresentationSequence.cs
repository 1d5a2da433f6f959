using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>On the way to the main menu the player sees which cards his base has unlocked.</summary>
public sealed class UnlockedCardPresentationSequence : ISequenceTrigger
{
    private readonly ArmoryManager m_ArmoryManager;
    private readonly CardsPresenter m_Presenter;

    public UnlockedCardPresentationSequence(ArmoryManager armoryManager, CardsPresenter presenter, MainMenuSequenceManager sequences)
    {
        m_ArmoryManager = armoryManager;
        m_Presenter = presenter;
        sequences.AddPreMainMenuSequence(this);
    }

    public SequenceOrder Order => SequenceOrder.UnlockedCards;

    public bool ShouldTriggerSequence => m_ArmoryManager.CardsToPresent.Count > 0;

    public IEnumerator<Wait> TriggerSequence() => m_Presenter.PresentationRoutine();
}
