using System.Runtime.Serialization;
using Tumbrix.Events;

namespace Tumbrix.Progression;

/// <summary>A task as the records of missions, achievements and events keep it.</summary>
public sealed class SerializableTask
{
    public CounterType CounterType;
    public int CurrentAmount,
        TargetAmount;
    public bool Completed;
    public int TargetCardId = -1;
    public CardType TargetCardType = CardType.None;
    public EBuildingId TargetBuildingId;
    public OnSeasonWonData SeasonWonData;
    public List<SerializableConditionBase> Conditions = [];

    /// <summary>A condition that this game can't read is left out for good.</summary>
    [OnDeserialized]
    private void OnRead(StreamingContext context) => Conditions?.RemoveAll(condition => condition?.Condition is null);

    public void OverrideValues(TaskBase task)
    {
        CounterType = task.CounterType;
        CurrentAmount = task.CurrentAmount;
        TargetAmount = task.TargetAmount;
        Completed = task.IsComplete;
        TargetCardId = task.TargetCardId;
        TargetCardType = task.TargetCardType;
        TargetBuildingId = task.TargetBuildingId;
        SeasonWonData = task.SeasonWonData;
        Conditions = [.. task.Conditions.Select(condition => new SerializableConditionBase(condition.ToSerializable()))];
    }

    /// <summary>Only of the same task; another one leaves this one alone.</summary>
    public void Merge(SerializableTask other)
    {
        if (
            (CounterType, TargetCardId, TargetBuildingId, TargetCardType)
            != (other.CounterType, other.TargetCardId, other.TargetBuildingId, other.TargetCardType)
        )
            return;
        CurrentAmount = Math.Max(CurrentAmount, other.CurrentAmount);
        TargetAmount = Math.Max(TargetAmount, other.TargetAmount);
        Completed |= other.Completed;
    }
}
