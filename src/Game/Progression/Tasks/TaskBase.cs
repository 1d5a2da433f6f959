/*
 * Joins a counter, a target and conditions into one task. Before a step the counter asks
 * CanProgress, then TellConditions lets the conditions react, then the amount is added and
 * TriggerTaskProgressed checks the target. A condition can set the count back to zero through
 * OnReset until the task is complete. The task owns its counter and conditions and disposes them
 * with itself.
 */
using System.Globalization;
using Tumbrix.Core;
using Tumbrix.Events;

namespace Tumbrix.Progression;

/// <summary>So much of one kind, under some conditions. Once complete it stays complete.</summary>
public class TaskBase : IDisposable
{
    /// <summary>
    /// Owned by the task, and the only place where the current amount is kept.
    /// </summary>
    private readonly Counter m_Counter;
    private readonly TaskConfig m_Config;
    private readonly ArmoryManager m_ArmoryManager;

    /// <summary>Those that the task began with can reset it and stand in its text, also after others took their place.</summary>
    private readonly IConditionBase[] m_FirstConditions;

    public TaskBase(TaskConfig config, Counter counter, bool completed, ArmoryManager armoryManager)
    {
        m_Config = config;
        m_Counter = counter;
        m_ArmoryManager = armoryManager;
        // The counter may arrive with a count, say 5 of 5, and the task is then complete from the
        // start without raising OnTaskCompleted. A target of 0 doesn't complete it here.
        IsComplete = completed || config.TargetAmount > 0 && counter.Count >= config.TargetAmount;
        counter.CanProgress += CanProgress;
        counter.OnStep += TellConditions;
        counter.OnCounterProgress += TriggerTaskProgressed;
        m_FirstConditions = [.. config.Conditions];
        foreach (var condition in m_FirstConditions)
            condition.OnReset += Reset;
    }

    public event Action? OnTaskProgressed;

    public event Action? OnTaskCompleted;

    public CounterType CounterType => m_Config.CounterType;
    public int TargetAmount => m_Config.TargetAmount;
    public int TargetCardId => m_Config.TargetCardId;
    public CardType TargetCardType => m_Config.TargetCardType;
    public EBuildingId TargetBuildingId => m_Config.TargetBuildingId;
    public OnSeasonWonData SeasonWonData => m_Config.SeasonData;
    public IReadOnlyList<IConditionBase> Conditions => m_Config.Conditions;
    public int CurrentAmount => m_Counter.Count;
    public bool IsComplete { get; private set; }

    /// <summary>0 to 1, although counting goes on beyond the target.</summary>
    public float Progress => Num.Clamp01(CurrentAmount / (float)TargetAmount);

    /// <summary>
    /// True without conditions, so such a task counts every step.
    /// </summary>
    public bool CanProgress() => m_Config.Conditions.TrueForAll(condition => condition.IsFulfilled());

    public void Reset(bool doNotify)
    {
        // A defeat or an expired window after completion must not wipe the count.
        if (IsComplete)
            return;
        m_Counter.OverrideCount(0);
        if (doNotify)
            TriggerTaskProgressed();
    }

    /// <summary>For the task's text: the amount, the card, then a word for each condition.</summary>
    public object[] GetDescriptionParameters()
    {
        var parameters = new List<object> { TargetAmount.ToString(CultureInfo.InvariantCulture) };
        // An unknown card still adds an empty text, so the words after it keep their places. A
        // task for 5 with a known card and one ConditionDontLose gives "5", the card's name and
        // "".
        if (TargetCardId != -1)
            parameters.Add(m_ArmoryManager.GetCard(TargetCardId) is { } card ? Localization.GetTranslation(card.CardNameKey) : "");
        parameters.AddRange(m_FirstConditions.Select(condition => condition.DescriptionParameter));
        return [.. parameters];
    }

    /// <summary>The new ones allow or forbid progress; none of them can reset the task.</summary>
    public void OverrideConditions(IEnumerable<IConditionBase> conditions)
    {
        // Copied before the list is cleared, since the new conditions may be drawn from that very
        // list.
        IConditionBase[] replacement = [.. conditions];
        m_Config.Conditions.Clear();
        m_Config.Conditions.AddRange(replacement);
    }

    public virtual void Dispose()
    {
        m_Counter.CanProgress -= CanProgress;
        m_Counter.OnStep -= TellConditions;
        m_Counter.OnCounterProgress -= TriggerTaskProgressed;
        m_Counter.Dispose();
        foreach (var condition in m_FirstConditions)
            condition.OnReset -= Reset;
        // Union drops duplicates, so a condition that stands in both lists is disposed once.
        foreach (var condition in m_FirstConditions.Union(m_Config.Conditions))
            condition.Dispose();
    }

    /// <summary>
    /// Goes past the conditions, as OverrideCount asks nobody.
    /// </summary>
    internal void CHEAT_ForceComplete() => m_Counter.OverrideCount(TargetAmount);

    internal void CHEAT_OverrideCurrentAmount(int amount) => m_Counter.OverrideCount(amount);

    /// <summary>
    /// Runs before the amount is added. When a time limit has run out at count 7, it resets the
    /// count to 0 here, and the step then makes it 1.
    /// </summary>
    private void TellConditions() => m_Config.Conditions.ForEach(condition => condition.OnStep());

    private void Reset() => Reset(doNotify: true);

    private void TriggerTaskProgressed()
    {
        OnTaskProgressed?.Invoke();
        if (IsComplete || CurrentAmount < TargetAmount)
            return;
        // Set before the event, so listeners find the task complete, and a count that changes
        // while they run can't complete it twice.
        IsComplete = true;
        OnTaskCompleted?.Invoke();
    }
}
