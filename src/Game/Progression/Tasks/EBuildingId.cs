namespace Tumbrix.Progression;

/// <summary>Saved as its number.</summary>
public enum EBuildingId
{
    TownHall = 0,
    Expedition = 1,
    Defense = 2,
    Barracks = 3,
}
