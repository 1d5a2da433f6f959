namespace Tumbrix.Progression;

/// <summary>Where features say what tasks may count, if they have no event of their own: packs, races, shields, the city.</summary>
public sealed class TaskSignals
{
    /// <summary>The kind, how many, and of which building.</summary>
    public event Action<CounterType, int, EBuildingId?>? Happened;

    public void Report(CounterType what, int amount = 1, EBuildingId? building = null) => Happened?.Invoke(what, amount, building);
}

/// <summary>Saved as its number.</summary>
public enum EBuildingId
{
    TownHall = 0,
    Expedition = 1,
    Defense = 2,
    Barracks = 3,
}
