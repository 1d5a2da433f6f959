namespace Tumbrix.UI;

/// <summary>Shows what is due, one after the other, by <see cref="SequenceOrder"/>; those of one place as they were added.</summary>
public sealed class SequencesRunner(IEnumerable<ISequenceTrigger> triggers)
{
    private readonly List<ISequenceTrigger> m_SequenceTriggers = [.. triggers];

    public void Add(ISequenceTrigger sequence) => m_SequenceTriggers.Add(sequence);

    public void Remove(ISequenceTrigger sequence) => m_SequenceTriggers.Remove(sequence);

    /// <summary>What is added or removed meanwhile counts from the next time on. One that fails is logged and doesn't hold up the others.</summary>
    /// <param name="isOver">From then on nothing more is shown.</param>
    public IEnumerator<Wait> Run(Func<bool>? isOver = null)
    {
        foreach (var trigger in m_SequenceTriggers.OrderBy(t => t.Order).ToArray())
        {
            if (isOver?.Invoke() == true)
                yield break;
            if (!Ask(trigger, t => t.ShouldTriggerSequence))
                continue;
            yield return Wait.For(Show(trigger));
            if (Ask(trigger, t => t.ShouldBreakSequenceAfterComplete))
                yield break;
        }
    }

    private static IEnumerator<Wait> Show(ISequenceTrigger trigger)
    {
        yield return Wait.For(trigger.TriggerSequence());
    }

    private static bool Ask(ISequenceTrigger trigger, Func<ISequenceTrigger, bool> question)
    {
        try
        {
            return question(trigger);
        }
        catch (Exception e)
        {
            Log.Exception(e);
            return false;
        }
    }
}
