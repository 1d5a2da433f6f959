using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>
/// Drives the crowd's world from the frame loop. After a physics step the scene's places are copied into the world, the world ticks with all the
/// time since its last tick, and its velocities are copied back. It also holds the round's numbers of every kind of unit.
/// </summary>
public sealed class GameControllerBridge : Component, IGameControllerBridge
{
    public MobDefinition AllyNormalUnit3DDefinition = null!,
        AllyStrongerUnit3DDefinition = null!;
    public MobDefinition EnemyNormalUnit3DDefinition = null!,
        EnemyGiantUnit3DDefinition = null!;
    public ChampionDefinition AllyChampion3DDefinition = null!,
        RivalChampion3DDefinition = null!;
    public float MaxUnitSpeed = MovementController.DefaultMaxVelocity;
    public int MaxUnitLimit = 1500;
    public Template<MobBridge> UnitPrefab = new();

    /// <summary>How a boost fades over its length, 0 to 1.</summary>
    public Curve BoostDepleteCurve = Curve.Lines((0, 1), (1, 0));

    /// <summary>Metres above the road at which a wall is in a unit's way.</summary>
    private const float WaistHeight = 0.1f;

    /// <summary>Metres from the player's line to the end of a barrel.</summary>
    private const float MuzzleReach = 2.6f;

    [Inject]
    private GameEventsDispatcher m_GameEventsDispatcher = null!;

    [Inject]
    private CheatsManager m_CheatsManager = null!;

    private MobData? m_AllyNormalUnitData,
        m_AllyStrongerUnitData,
        m_EnemyNormalUnitData,
        m_EnemyGiantUnitData;
    private ChampionData? m_AllyChampionData,
        m_RivalChampionData;
    private float m_AccumulatedDeltaTime;
    private bool m_MustRunUpdateLogic;

    /// <summary>Crowds register with them as soon as they are created.</summary>
    public UnitPools Units => field ??= new(Instantiator, UnitPrefab, this);

    /// <summary>More mobs are about than the limit: from now on the arena's edges take those that touch them.</summary>
    public bool ShouldLimitUnits { get; private set; }

    public Vector3 EnemyUnitDirection { get; set; } = -Vector3.UnitZ;

    /// <summary>Across the road at the cannon's muzzle, facing the enemy. None before the first chunk.</summary>
    public Plane? MuzzleLine { get; private set; }

    /// <summary>Through the farthest of the enemy's towers, facing the player. None where he has no tower.</summary>
    public Plane? TowerLine { get; private set; }

    protected override void OnCreate()
    {
        BattleLayers.Define();
        GameController.AssignBridge(this);
        MovementController.Clock = () => Time.Now;
        MovementController.BoostDepleteCurve = BoostDepleteCurve.At;
        MovementController.MaxVelocity = MaxUnitSpeed;
        m_GameEventsDispatcher.onStartChunk.Listen(this, OnChunkStarted);
        m_CheatsManager.AddShortcut(Key.B, GameController.DEBUG_KILL_ALL_OPPONENTS);
        m_CheatsManager.AddShortcut(Key.V, GameController.DEBUG_KILL_ONE_OPPONENT);
    }

    protected override void OnDestroy()
    {
        m_CheatsManager.RemoveShortcut(Key.B, GameController.DEBUG_KILL_ALL_OPPONENTS);
        m_CheatsManager.RemoveShortcut(Key.V, GameController.DEBUG_KILL_ONE_OPPONENT);
    }

    // Frames

    protected override void OnStep()
    {
        m_MustRunUpdateLogic = true;
        // The long frame of a slow machine has several steps. With one tick for all of them its crowds would fight at a fraction of their pace.
        if (Time.HasMoreSteps)
            Advance(Time.Delta);
    }

    protected override void OnUpdate()
    {
        m_AccumulatedDeltaTime += Time.Delta;
        if (m_MustRunUpdateLogic)
            Advance(m_AccumulatedDeltaTime);
    }

    /// <param name="seconds">Since the last tick.</param>
    private void Advance(float seconds)
    {
        foreach (var mob in Units.Mobs)
            if (!mob.IsDead)
                mob.UpdateComponentData(seconds, mob.Position);
        foreach (var champion in Units.Champions)
            if (!champion.IsDead)
                champion.UpdateComponentData(seconds, champion.Position);

        using (Profile.Mark("Tick"))
            GameController.Tick(seconds);

        Units.DespawnUnits();
        foreach (var mob in Units.Mobs)
            if (!mob.IsDead)
                mob.UpdateUnitFromComponentsData();
        foreach (var champion in Units.Champions)
            if (!champion.IsDead)
                champion.UpdateUnitFromComponentsData();

        ShouldLimitUnits = Units.Mobs.Length > MaxUnitLimit;
        m_MustRunUpdateLogic = false;
        m_AccumulatedDeltaTime -= seconds;
    }

    // The round's numbers

    public void ApplyMobParameters(GameplayMobsConfiguration unitConfigurations, bool useSpecialDamageToStructures)
    {
        bool special = useSpecialDamageToStructures;
        var (ally, enemy) = unitConfigurations;
        m_AllyNormalUnitData = new(AllyNormalUnit3DDefinition, ally, UnitType.NORMAL, special);
        m_AllyStrongerUnitData = new(AllyStrongerUnit3DDefinition, ally, UnitType.STRONGER, special);
        m_EnemyNormalUnitData = new(EnemyNormalUnit3DDefinition, enemy, UnitType.NORMAL, special);
        m_EnemyGiantUnitData = new(EnemyGiantUnit3DDefinition, enemy, UnitType.GIANT, special);
        m_EnemyGiantUnitData.BorrowLook(m_EnemyNormalUnitData);
        foreach (var data in Looks())
            data.LoadData();
    }

    public void ApplyChampionsConfig(GameplayChampionsConfiguration matchChampionsConfig)
    {
        var (ally, rival) = matchChampionsConfig;
        m_AllyChampionData = new(AllyChampion3DDefinition, ally);
        m_RivalChampionData = rival is null ? null : new(RivalChampion3DDefinition, rival);
        Units.ApplyChampions(ally, rival);
    }

    public UnitData? GetUnitData(int originalTeamId, UnitType type)
    {
        if (originalTeamId == 0 && type == UnitType.NORMAL)
            return m_AllyNormalUnitData;
        if (originalTeamId == 0 && type == UnitType.STRONGER)
            return m_AllyStrongerUnitData;
        if (originalTeamId != 0 && type == UnitType.NORMAL)
            return m_EnemyNormalUnitData;
        if (type == UnitType.CHAMPION)
            return originalTeamId == 0 ? m_AllyChampionData : m_RivalChampionData;
        if (originalTeamId == 0)
            Log.Error("Ally team doesn't have giant units", this);
        return m_EnemyGiantUnitData;
    }

    public IUnitBridge? SpawnUnit(UnitType unitType, int originalTeamId, int teamId) => Units.SpawnUnit(unitType, originalTeamId, teamId);

    public bool IsWayFree(Vector3 from, Vector3 to)
    {
        var way = to - from;
        float distance = way.Length();
        var ray = new Ray(from + new Vector3(0, WaistHeight, 0), way / distance);
        return distance == 0 || Physics.GroundRay(ray, distance, layers: -1, discs: false) >= distance;
    }

    public int GetLayer(int teamId, UnitType type)
    {
        switch (type)
        {
            case UnitType.NORMAL or UnitType.STRONGER:
                break;
            case UnitType.GIANT or UnitType.CHAMPION:
                return teamId == 0 ? BattleLayers.AllyChampions : BattleLayers.EnemyChampions;
            default:
                Log.Error($"GameControllerBridge::GetLayer - Invalid teamId and unit type combinaion: {teamId} - {type}", this);
                break;
        }
        return teamId == 0 ? BattleLayers.AllyMobs : BattleLayers.EnemyMobs;
    }

    /// <summary>Makes the crowds' scene objects ahead, while the level loads. The round's numbers come first.</summary>
    public void WarmPools(int allies, int enemies)
    {
        Units.Warm(0, allies, m_AllyNormalUnitData!);
        Units.Warm(1, enemies, m_EnemyNormalUnitData!);
    }

    public void Reset()
    {
        foreach (var data in Looks())
            data.UnloadData();
        m_AllyNormalUnitData = m_AllyStrongerUnitData = m_EnemyNormalUnitData = m_EnemyGiantUnitData = null;
        m_AllyChampionData = m_RivalChampionData = null;
        MuzzleLine = TowerLine = null;
        Units.Reset();
    }

    private IEnumerable<MobData> Looks() =>
        new[] { m_AllyNormalUnitData, m_AllyStrongerUnitData, m_EnemyNormalUnitData, m_EnemyGiantUnitData }.OfType<MobData>();

    private void OnChunkStarted(LevelChunk chunk)
    {
        ChunkElements.Activate(chunk);
        if (Scenes.All(new List<PlayerLine>()).FirstOrDefault() is { } line)
        {
            EnemyUnitDirection = -line.Forward;
            MuzzleLine = new(line.Forward, -Vector3.Dot(line.Forward, line.Position) - MuzzleReach);
            TowerLine = chunk.LDChunk?.Opponents.Max(tower => (float?)Vector3.Dot(line.Forward, tower.Position)) is { } far
                ? new(-line.Forward, far)
                : null;
        }
        else
            Log.Error("GameControllerBridge: Failed to find the Player object", this);
        GameController.DEBUG_LOG_ERROR_IF_EXIST_GARBAGE_UNITS();
    }
}
