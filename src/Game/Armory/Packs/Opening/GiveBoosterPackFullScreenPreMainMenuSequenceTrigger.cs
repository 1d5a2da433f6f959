using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>Opens all packs that wait: on the way to the main menu, and for whoever has just given one.</summary>
public sealed class GiveBoosterPackFullScreenPreMainMenuSequenceTrigger(ArmoryBoosterPackController packs, UIFrame frame) : ISequenceTrigger
{
    public SequenceOrder Order => SequenceOrder.BoosterPacks;

    public bool ShouldTriggerSequence => packs.CollectedBoosterPacksAmount > 0;

    public IEnumerator<Wait> TriggerSequence()
    {
        // An opening that is under way takes these packs along.
        yield return Wait.Until(IsClosed);
        if (!ShouldTriggerSequence)
            yield break;
        frame.Open<BoosterPackOpeningSelector>();
        yield return Wait.Until(IsClosed);
    }

    private bool IsClosed() => !frame.IsVisible<BoosterPackOpeningSelector>();
}
