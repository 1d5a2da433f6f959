using System.Runtime.InteropServices;
using Tumbrix.Core;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>
/// Drives the crowd's world from the frame loop. After a physics step the scene's places are copied into the world, the world ticks once with all
/// the time since its last tick, and its velocities are copied back. It also owns the round's numbers of every kind of unit, and the pools.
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

    private const int Teams = 3;

    /// <summary>Metres from the player's line to the end of a barrel.</summary>
    private const float MuzzleReach = 2.6f;

    [Inject]
    private GameEventsDispatcher m_GameEventsDispatcher = null!;

    [Inject]
    private CheatsManager m_CheatsManager = null!;

    private readonly List<MobBridge> m_Mobs = new(GameController.INITIAL_UNIT_POOL_CAPACITY);
    private readonly Dictionary<int, CrowdController> m_CrowdControllers = [];
    private readonly Dictionary<(int Original, int Current), MobBridgePool> m_MobPools = [],
        m_GiantPools = [];

    private MobData? m_AllyNormalUnitData,
        m_AllyStrongerUnitData,
        m_EnemyNormalUnitData,
        m_EnemyGiantUnitData;

    /// <summary>By the side that made them, then by the side for which they fight.</summary>
    private readonly List<ChampionBridge>[,] m_ChampionsByTeam = new List<ChampionBridge>[Teams, Teams];
    private readonly ChampionPool?[,] m_ChampionPoolsByTeam = new ChampionPool?[Teams, Teams];
    private ChampionData? m_AllyChampionData,
        m_RivalChampionData;
    private float m_AccumulatedDeltaTime;
    private bool m_MustRunUpdateLogic;

    public GameControllerBridge()
    {
        for (int original = 0; original < Teams; original++)
        for (int current = 0; current < Teams; current++)
            m_ChampionsByTeam[original, current] = [];
    }

    /// <summary>More mobs are about than the limit: from now on the arena's edges take those that touch them.</summary>
    public bool ShouldLimitUnits { get; private set; }

    public Vector3 EnemyUnitDirection { get; set; } = -Vector3.UnitZ;

    /// <summary>Across the road at the cannon's muzzle, facing the enemy. None before the first chunk.</summary>
    public Plane? MuzzleLine { get; private set; }

    /// <summary>Through the farthest of the enemy's towers, facing the player. None where he has no tower.</summary>
    public Plane? TowerLine { get; private set; }

    public ReadOnlySpan<MobBridge> Mobs => CollectionsMarshal.AsSpan(m_Mobs);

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

    protected override void OnStep() => m_MustRunUpdateLogic = true;

    protected override void OnUpdate()
    {
        m_AccumulatedDeltaTime += Time.Delta;
        if (!m_MustRunUpdateLogic)
            return;

        foreach (var mob in m_Mobs)
            if (!mob.IsDead)
                mob.UpdateComponentData(m_AccumulatedDeltaTime, mob.Position);
        foreach (var champions in m_ChampionsByTeam)
        foreach (var champion in champions)
            if (!champion.IsDead)
                champion.UpdateComponentData(m_AccumulatedDeltaTime, champion.Position);

        using (Profile.Mark("Tick"))
            GameController.Tick(m_AccumulatedDeltaTime);

        CopyBack(m_Mobs);
        foreach (var champions in m_ChampionsByTeam)
            CopyBack(champions);

        ShouldLimitUnits = m_Mobs.Count > MaxUnitLimit;
        m_MustRunUpdateLogic = false;
        m_AccumulatedDeltaTime = 0;
    }

    /// <summary>Backwards, so that removals don't disturb the walk.</summary>
    private void CopyBack<T>(List<T> units)
        where T : UnitBridgeBase
    {
        for (int i = units.Count - 1; i >= 0; i--)
        {
            if (units[i].ShouldDisappear)
                DespawnUnit(units[i]);
            else if (!units[i].IsDead)
                units[i].UpdateUnitFromComponentsData();
        }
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
        if (m_ChampionPoolsByTeam[0, 0]?.PrefabLink != ally.PlayerPrefabLink)
            MakeChampionPools(ally, 0, 0);
        if (rival is null)
            DisposeChampionPools(1, 2);
        else if (m_ChampionPoolsByTeam[1, 1]?.PrefabLink != rival.RivalPrefabLink)
            MakeChampionPools(rival, 1, 2);
        // A champion is made in advance, so that the first one leaps out without a hitch.
        m_ChampionPoolsByTeam[0, 0]!.Warm(1);
        m_ChampionPoolsByTeam[1, 1]?.Warm(1);
    }

    private void MakeChampionPools(ChampionParameters parameters, int firstTeam, int lastTeam)
    {
        DisposeChampionPools(firstTeam, lastTeam);
        var player = new ChampionPool(Instantiator, parameters.PlayerPrefabLink);
        var rival = new ChampionPool(Instantiator, parameters.RivalPrefabLink);
        for (int original = firstTeam; original <= lastTeam; original++)
        for (int current = 0; current < Teams; current++)
            m_ChampionPoolsByTeam[original, current] = current == 0 ? player : rival;
    }

    private void DisposeChampionPools(int firstTeam, int lastTeam)
    {
        for (int current = 0; current < Teams; current++)
        {
            // The sides that share a look share its pool.
            if (current < 2)
                m_ChampionPoolsByTeam[firstTeam, current]?.Dispose();
            for (int original = firstTeam; original <= lastTeam; original++)
                m_ChampionPoolsByTeam[original, current] = null;
        }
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

    // Crowds and pools

    public CrowdController? GetCrowdController(int teamId) => m_CrowdControllers.GetValueOrDefault(teamId);

    /// <summary>Every pair of registered teams has a pool of mobs and one of giants, each way.</summary>
    public void RegisterCrowdController(CrowdController controller)
    {
        int team = controller.TeamID;
        if (GetCrowdController(team) is { } former)
            UnregisterCrowdController(former);
        m_CrowdControllers[team] = controller;
        foreach (int other in m_CrowdControllers.Keys)
        foreach (var pools in new[] { m_MobPools, m_GiantPools })
        {
            pools[(other, team)] = new(Instantiator, UnitPrefab, this);
            if (other != team)
                pools[(team, other)] = new(Instantiator, UnitPrefab, this);
        }
    }

    public void UnregisterCrowdController(CrowdController controller)
    {
        int team = controller.TeamID;
        // A new controller of the team may have registered before the old one went.
        if (GetCrowdController(team) != controller)
            return;
        // Its units go with it: their scene objects belong to its pools.
        controller.DisableDeathTheatrics = true;
        controller.ClearUnitsInstantly();
        m_CrowdControllers.Remove(team);
        foreach (var pools in new[] { m_MobPools, m_GiantPools })
        foreach (var pair in pools.Keys.Where(k => k.Original == team || k.Current == team).ToArray())
            if (pools.Remove(pair, out var pool))
                pool.Dispose();
    }

    /// <summary>Makes the crowds' scene objects ahead, while the level loads. The round's numbers come first.</summary>
    public void WarmPools(int allies, int enemies)
    {
        Warm(0, allies, m_AllyNormalUnitData!);
        Warm(1, enemies, m_EnemyNormalUnitData!);

        void Warm(int team, int amount, MobData data)
        {
            if (m_MobPools.TryGetValue((team, team), out var pool))
                pool.Warm(amount, mob => mob.Dress(team, UnitType.NORMAL, data));
        }
    }

    public IUnitBridge? SpawnUnit(UnitType unitType, int originalTeamId, int teamId)
    {
        if (unitType is < UnitType.NORMAL or > UnitType.CHAMPION)
        {
            Log.Exception(new ArgumentOutOfRangeException(nameof(unitType), unitType, "Trying to spawn an unsupported unit type"), this);
            return null;
        }
        if (unitType == UnitType.CHAMPION)
        {
            if (m_ChampionPoolsByTeam[originalTeamId, teamId]?.GetEntityFromPool() is not { } champion)
                return null;
            m_ChampionsByTeam[originalTeamId, teamId].Add(champion);
            return champion;
        }
        if (!(unitType == UnitType.GIANT ? m_GiantPools : m_MobPools).TryGetValue((originalTeamId, teamId), out var pool))
            return null;
        var mob = pool.GetEntityFromPool();
        m_Mobs.Add(mob);
        return mob;
    }

    public void DespawnUnit(UnitBridgeBase unit)
    {
        if (unit is ChampionBridge champion)
        {
            m_ChampionsByTeam[unit.OriginalTeamId, unit.TeamId].Remove(champion);
            if (m_ChampionPoolsByTeam[unit.OriginalTeamId, unit.TeamId] is { } champions)
                champions.PutEntityBackInPool(champion);
            else
                champion.Destroy();
            return;
        }
        var pair = (unit.OriginalTeamId, unit.TeamId);
        var mob = (MobBridge)unit;
        var pools = unit.Data.Type == UnitType.GIANT ? m_GiantPools : m_MobPools;
        m_Mobs.Remove(mob);
        if (pools.TryGetValue(pair, out var pool))
            pool.PutEntityBackInPool(mob);
        else
            mob.Destroy();
    }

    public bool ExistsChampionAlive()
    {
        foreach (var champions in m_ChampionsByTeam)
        foreach (var champion in champions)
            if (!champion.IsDead)
                return true;
        return false;
    }

    public void Reset()
    {
        foreach (var data in Looks())
            data.UnloadData();
        m_AllyNormalUnitData = m_AllyStrongerUnitData = m_EnemyNormalUnitData = m_EnemyGiantUnitData = null;
        m_AllyChampionData = m_RivalChampionData = null;
        MuzzleLine = TowerLine = null;

        if (m_Mobs.Exists(m => !m.IsDead) || ExistsChampionAlive())
            Log.Warn("Destroying a bridge that is still being used", this);
        foreach (var mob in m_Mobs)
            mob.Destroy();
        m_Mobs.Clear();
        foreach (var pool in m_MobPools.Values.Concat(m_GiantPools.Values))
            pool.Reset();
        foreach (var champions in m_ChampionsByTeam)
        {
            foreach (var champion in champions)
                champion.Destroy();
            champions.Clear();
        }
        foreach (var pool in m_ChampionPoolsByTeam)
            pool?.Reset();
    }

    private IEnumerable<MobData> Looks() =>
        new[] { m_AllyNormalUnitData, m_AllyStrongerUnitData, m_EnemyNormalUnitData, m_EnemyGiantUnitData }.OfType<MobData>();

    // Chunks

    /// <summary>Exactly the started chunk's elements take part; all others leave the world.</summary>
    private void OnChunkStarted(LevelChunk chunk)
    {
        foreach (var design in Scenes.All(new List<LevelDesignChunk>(), inactive: true))
        {
            bool active = design == chunk.LDChunk;
            foreach (var element in design.AllBelow(new List<IChunkElement>(), inactive: true))
                element.ActivateInChunk(active);
        }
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
        foreach (var alarm in Scenes.All(new List<PlayerAlarm>()))
            alarm.ActivateInChunk(true);
        foreach (var edge in Scenes.All(new List<PlatformEdge>(), inactive: true))
            edge.ActivateInChunk(true);
        GameController.DEBUG_LOG_ERROR_IF_EXIST_GARBAGE_UNITS();
    }
}

/// <summary>An element of a chunk that takes part only while its chunk is played.</summary>
public interface IChunkElement
{
    void ActivateInChunk(bool activate);
}
