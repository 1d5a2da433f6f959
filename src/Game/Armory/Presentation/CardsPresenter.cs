using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>Shows the player the cards that he has found, one after the other.</summary>
public sealed class CardsPresenter(ArmoryManager armory, UIFrame frame)
{
    public IEnumerator<Wait> PresentationRoutine()
    {
        while (armory.CardsToPresent.Count > 0)
        {
            // A pack and a reward may both have cards to present.
            yield return Wait.Until(() => !frame.IsVisible<CardDiscoverScreen>() && !frame.IsVisible<CardUnlockedSequenceScreen>());
            if (!armory.CardsToPresent.TryDequeue(out var card))
                yield break;
            bool isDone = false;
            if (card.IsDiscovered)
                frame.Open<CardDiscoverScreen>(new CardDiscoverScreenProperties(card, () => isDone = true));
            else
                frame.Open<CardUnlockedSequenceScreen>(new CardUnlockedSequenceScreenProperties(card, () => isDone = true));
            yield return Wait.Until(() => isDone);
        }
    }
}
