using Tumbrix.Simulation;

namespace Tumbrix.Bench.Crowd;

/// <summary>The frame driver without a scene: it hands out units, and takes the dead back when told to.</summary>
public sealed class Stage : IGameControllerBridge
{
    private readonly Stack<StageUnit> m_Idle = new();
    private readonly List<StageUnit> m_Dead = [];

    public Vector3 EnemyUnitDirection { get; set; } = -Vector3.UnitZ;

    public Dictionary<(int Team, UnitType Type), UnitData> Kinds { get; } = [];

    public UnitData Default { get; set; } = new StageDefinition().Data();

    public IUnitBridge? SpawnUnit(UnitType unitType, int originalTeamId, int teamId)
    {
        if (!m_Idle.TryPop(out var unit))
            unit = new() { Died = m_Dead.Add };
        return unit;
    }

    public UnitData? GetUnitData(int originalTeamId, UnitType type) => Kinds.GetValueOrDefault((originalTeamId, type), Default);

    /// <summary>Every eight metres a wall stands lengthwise.</summary>
    public bool IsWayFree(Vector3 from, Vector3 to) => MathF.Floor(from.X / 8) == MathF.Floor(to.X / 8);

    public int GetLayer(int teamId, UnitType type) => teamId;

    /// <summary>Gives the indices of the dead back, in order of their deaths.</summary>
    public void ReturnDead(Action<GenerationalId> giveBack)
    {
        foreach (var unit in m_Dead)
        {
            giveBack(unit.Id);
            m_Idle.Push(unit);
        }
        m_Dead.Clear();
    }
}
