using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>Packs open on the way to the home page. So what an event has paid with them is told there, too, not after they are long open.</summary>
public sealed class LatePacks(LateRewards late) : ISequenceTrigger
{
    public SequenceOrder Order => SequenceOrder.LatePacks;
    public bool ShouldTriggerSequence => late.HasPacks;

    public IEnumerator<Wait> TriggerSequence() => late.TriggerSequence();
}
