namespace Tumbrix.Simulation;

/// <summary>
/// The battle: every unit, structure, trigger and level element as plain records in columns, indexed by entity.
/// Scene objects register here and are called back; a callback may create and end units, so nobody keeps a reference into a column across one.
/// </summary>
public static partial class GameController
{
    public const int INITIAL_UNIT_POOL_CAPACITY = 2000;

    /// <summary>Living units of the teams 0 to 2 above which some are killed.</summary>
    public static int UNITS_LIMIT = DefaultUnitsLimit;

    /// <summary>How many of the player's units look for a fight in one tick. It is a rule of balance, not of speed.</summary>
    public static int MAX_NUMBER_ALLY_ATTACK_PER_FRAME = DefaultAllyAttacks;

    private const int DefaultUnitsLimit = 1500,
        DefaultAllyAttacks = 50;

    internal static UnitOpti[] s_Units = new UnitOpti[INITIAL_UNIT_POOL_CAPACITY];
    internal static AttackableOpti[] s_Attackables = new AttackableOpti[INITIAL_UNIT_POOL_CAPACITY];

    /// <summary>For each unit the triggers it has touched. They are few, so a list beats a set.</summary>
    internal static List<int>?[] s_Touched = new List<int>?[INITIAL_UNIT_POOL_CAPACITY];

    /// <summary>One past the highest index that a unit ever had.</summary>
    internal static int s_UnitsEnd;

    internal static readonly EntitySet s_AllUnits = new(INITIAL_UNIT_POOL_CAPACITY);
    internal static readonly EntitySet s_AllyUnits = new(INITIAL_UNIT_POOL_CAPACITY);
    internal static readonly EntitySet s_EnemyUnits = new(INITIAL_UNIT_POOL_CAPACITY);

    private static ScalerOpti[] s_Scalers = new ScalerOpti[INITIAL_UNIT_POOL_CAPACITY];
    private static SlotUse[] s_SlotUses = new SlotUse[INITIAL_UNIT_POOL_CAPACITY];
    private static readonly Queue<GenerationalId> s_EntityIdsToReuse = new();
    private static readonly Dictionary<int, int> s_AliveUnitCountPerTeam = [];
    private static int s_LastEntityId;

    private static IGameControllerBridge? s_Bridge;
    internal static WorldPartitioner? s_WorldPartitioner;

    /// <summary>Where the index of a unit is on its way from one unit to the next.</summary>
    private enum SlotUse : byte
    {
        NoUnit,
        Alive,
        Dying,

        /// <summary>The scene object went back to its pool before its death was over.</summary>
        ReturnedEarly,
        AwaitsReturn,
    }

    static GameController() => Reset();

    /// <summary>Off, the world stands still and takes no damage; units can still be created and removed.</summary>
    public static bool Enabled { get; set; }

    public static void AssignBridge(IGameControllerBridge bridge) => s_Bridge = bridge;

    /// <summary>A new level's grid. Enemies that are already there move into it.</summary>
    public static void AssignWorldPartitioner(WorldPartitioner worldPartitioner)
    {
        s_WorldPartitioner = worldPartitioner;
        foreach (var id in s_EnemyUnits.Items)
            worldPartitioner.AddAttackable(id.EntityId, s_Units[id.EntityId].Position);
    }

    public static int GetUnitCount(int teamId) => s_AliveUnitCountPerTeam.GetValueOrDefault(teamId);

    /// <summary>The record at the index. A dead unit's keeps its type and teams until the index is reused.</summary>
    public static UnitOpti GetUnit(int entityId) => s_Units[entityId];

    /// <summary>Null when the unit is gone, even when another has its index now.</summary>
    public static UnitOpti? GetUnit(GenerationalId id) => Enabled && IsUnit(id) ? s_Units[id.EntityId] : null;

    public static void SetUnit(GenerationalId id, UnitOpti unitData)
    {
        if (!IsUnit(id))
            return;
        s_Units[id.EntityId] = unitData;
        s_Version++;
    }

    public static AttackableOpti GetAttackable(int entityId) => s_Attackables[entityId];

    public static AttackableOpti? GetAttackable(GenerationalId id) => Enabled && ExistsAttackable(id) ? s_Attackables[id.EntityId] : null;

    public static void SetAttackable(GenerationalId id, AttackableOpti attackableData)
    {
        if (!ExistsAttackable(id))
            return;
        s_Attackables[id.EntityId] = attackableData;
        s_Version++;
    }

    public static bool ExistsAttackable(GenerationalId id) => (uint)id.EntityId < (uint)s_Attackables.Length && s_Attackables[id.EntityId].Id == id;

    /// <summary>The unit may touch the same triggers again.</summary>
    public static void ClearCollisions(GenerationalId unitId)
    {
        if (IsUnit(unitId))
            s_Touched[unitId.EntityId]!.Clear();
    }

    /// <summary>
    /// Takes over where the scene object of a unit stands now. An enemy that left the grid dies at once, because nobody could fight it any more.
    /// </summary>
    public static void MoveUnit(GenerationalId id, Vector3 position)
    {
        if (!IsUnit(id))
            return;
        ref UnitOpti unit = ref s_Units[id.EntityId];
        if (
            unit.TeamId != 0
            && s_WorldPartitioner is { } grid
            && !(grid.Covers(position) && grid.MoveAttackable(id.EntityId, unit.Position, position))
        )
        {
            if (s_Attackables[id.EntityId].CurrentLife > 0)
                KillUnit(id, DeathAnim.Instant);
            return;
        }
        unit.Position = position;
        MovementController.At(id.EntityId).Position = position;
        s_Version++;
    }

    /// <summary>The unit appears at another place, and touches nothing that lies between.</summary>
    public static void WarpUnit(GenerationalId id, Vector3 position)
    {
        MoveUnit(id, position);
        if (IsUnit(id))
            s_Units[id.EntityId].CameFrom = position.xz();
    }

    /// <summary>Empties the world. The switch, the driver and the grid stay.</summary>
    public static void Reset()
    {
        s_LastEntityId = 0;
        s_EntityIdsToReuse.Clear();
        s_Version++;
        for (int i = 0; i < s_Units.Length; i++)
            FreeSlot(i);
        s_UnitsEnd = 0;
        s_AllUnits.Clear();
        s_AllyUnits.Clear();
        s_EnemyUnits.Clear();
        s_AliveUnitCountPerTeam.Clear();
        s_DeadUnits.Clear();
        ResetElements();
        ResetTick();
        MovementController.Reset();
    }

    /// <summary>Everything static as when the process started: tests begin with it.</summary>
    public static void StartOver()
    {
        Reset();
        MovementController.StartOver();
        UnitDuplicateParameters.ForgetIdle();
        Enabled = false;
        s_Bridge = null;
        s_WorldPartitioner = null;
        s_AllyAttackFirstIndex = s_AllyTargetingFirstIndex = 0;
        UNITS_LIMIT = DefaultUnitsLimit;
        MAX_NUMBER_ALLY_ATTACK_PER_FRAME = DefaultAllyAttacks;
        FakeHealthMultiplier.Multiplier = 100;
        WorldLog.Error = Console.Error.WriteLine;
    }

    internal static bool IsUnit(GenerationalId id) => (uint)id.EntityId < (uint)s_Units.Length && s_Units[id.EntityId].Id == id;

    private static GenerationalId NewId()
    {
        EnsureCapacity(++s_LastEntityId);
        return new(s_LastEntityId, GenerationalId.InitialGeneration);
    }

    private static void EnsureCapacity(int index)
    {
        int old = s_Units.Length;
        if (index < old)
            return;
        int length = old * 2;
        Array.Resize(ref s_Units, length);
        Array.Resize(ref s_Attackables, length);
        Array.Resize(ref s_Touched, length);
        Array.Resize(ref s_Scalers, length);
        Array.Resize(ref s_SlotUses, length);
        for (int i = old; i < length; i++)
            FreeSlot(i);
    }

    private static void FreeSlot(int i)
    {
        s_Units[i].Id.Invalidate();
        s_Units[i].Modifiers?.Clear();
        // A single unit would keep its whole level in memory, until a crowd as large takes its slot.
        s_Units[i].Bridge = null;
        s_Attackables[i].Id.Invalidate();
        s_Scalers[i].Id.Invalidate();
        s_SlotUses[i] = SlotUse.NoUnit;
        s_Touched[i]?.Clear();
    }
}
