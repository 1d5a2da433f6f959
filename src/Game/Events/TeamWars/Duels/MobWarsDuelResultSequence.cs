using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>Tells on the home page how a duel has ended, which makes room for the next.</summary>
public sealed class MobWarsDuelResultSequence(MobWarsDataManager data, UIFrame frame) : ISequenceTrigger, IReadyToTriggerSequence
{
    public Signal OnSequenceReadyToTrigger { get; } = new();

    public SequenceOrder Order => SequenceOrder.DuelResult;
    public bool ShouldTriggerSequence => data.DuelData.DuelState == EDuelSate.Finish;

    public void SetAsReady() => OnSequenceReadyToTrigger.Invoke();

    public IEnumerator<Wait> TriggerSequence()
    {
        bool isClosed = false;
        frame.Open<MobWarsDuelResultScreen>(new MobWarsDuelResultScreenProperties(data.DuelData, () => isClosed = true));
        data.ClearDuel();
        yield return Wait.Until(() => isClosed);
    }
}
