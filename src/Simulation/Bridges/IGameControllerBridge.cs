namespace Tumbrix.Simulation;

/// <summary>The frame driver, as the world needs it to create units.</summary>
public interface IGameControllerBridge
{
    /// <summary>Where enemy units run.</summary>
    Vector3 EnemyUnitDirection { get; }

    /// <summary>An idle scene object for the unit, switched on; null for a kind that cannot be made.</summary>
    IUnitBridge? SpawnUnit(UnitType unitType, int originalTeamId, int teamId);

    /// <summary>The round's numbers of a kind; null while no round is prepared.</summary>
    UnitData? GetUnitData(int originalTeamId, UnitType type);

    /// <summary>No wall and no closed door stands between the two places. Around what is round a unit slides by itself.</summary>
    bool IsWayFree(Vector3 from, Vector3 to);

    int GetLayer(int teamId, UnitType type);
}
