namespace Tumbrix.Progression;

/// <summary>Where features say what tasks may count, if they have no event of their own: packs, races, shields, the city.</summary>
public sealed class TaskSignals
{
    public Signal<TaskSignal> Happened { get; } = new();

    public void Report(CounterType what, int amount = 1, EBuildingId? building = null) => Happened.Invoke(new(what, amount, building));
}

public readonly record struct TaskSignal(CounterType Kind, int Amount, EBuildingId? Building);
