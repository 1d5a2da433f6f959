using System.Runtime.InteropServices;
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>
/// The scene objects of all units: those in the arena, and idle ones for those to come. They are kept by the side that made them, then by the side
/// for which they fight.
/// </summary>
public sealed class UnitPools(Instantiator instantiator, ITemplate<MobBridge> mobPrefab, GameControllerBridge driver)
{
    private const int Player = 0,
        Rivals = 1;

    private readonly Dictionary<int, CrowdController> m_CrowdControllers = [];
    private readonly Dictionary<(int Original, int Current, bool AreGiants), MobBridgePool> m_MobPools = [];

    /// <summary>Both rivals' champions look alike.</summary>
    private readonly ChampionPool?[,] m_ChampionPools = new ChampionPool?[2, 2];
    private readonly List<MobBridge> m_Mobs = new(GameController.INITIAL_UNIT_POOL_CAPACITY);
    private readonly List<ChampionBridge> m_Champions = [];

    /// <summary>In the arena, with the giants; some may lie dead.</summary>
    public ReadOnlySpan<MobBridge> Mobs => CollectionsMarshal.AsSpan(m_Mobs);

    public ReadOnlySpan<ChampionBridge> Champions => CollectionsMarshal.AsSpan(m_Champions);

    public CrowdController? GetCrowdController(int teamId) => m_CrowdControllers.GetValueOrDefault(teamId);

    /// <summary>Every pair of registered teams has a pool of mobs and one of giants, each way.</summary>
    public void RegisterCrowdController(CrowdController controller)
    {
        int team = controller.TeamID;
        if (GetCrowdController(team) is { } former)
            UnregisterCrowdController(former);
        m_CrowdControllers[team] = controller;
        foreach (int other in m_CrowdControllers.Keys)
        foreach (bool giants in new[] { false, true })
        {
            m_MobPools[(other, team, giants)] = new(instantiator, mobPrefab, driver);
            if (other != team)
                m_MobPools[(team, other, giants)] = new(instantiator, mobPrefab, driver);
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
        foreach (var kind in m_MobPools.Keys.Where(k => k.Original == team || k.Current == team).ToArray())
            if (m_MobPools.Remove(kind, out var pool))
                pool.Dispose();
    }

    /// <summary>Makes a crowd's scene objects ahead, while the level loads.</summary>
    public void Warm(int team, int amount, MobData data)
    {
        if (m_MobPools.TryGetValue((team, team, false), out var pool))
            pool.Warm(amount, mob => mob.Dress(team, UnitType.NORMAL, data));
    }

    /// <param name="rival">None where he has no champion.</param>
    public void ApplyChampions(ChampionParameters ally, ChampionParameters? rival)
    {
        if (m_ChampionPools[Player, Player]?.PrefabLink != ally.PlayerPrefabLink)
            MakeChampionPools(Player, ally);
        if (rival is null)
            DisposeChampionPools(Rivals);
        else if (m_ChampionPools[Rivals, Rivals]?.PrefabLink != rival.RivalPrefabLink)
            MakeChampionPools(Rivals, rival);
        // A champion is made in advance, so that the first one leaps out without a hitch.
        m_ChampionPools[Player, Player]!.Warm(1);
        m_ChampionPools[Rivals, Rivals]?.Warm(1);
    }

    public IUnitBridge? SpawnUnit(UnitType unitType, int originalTeamId, int teamId)
    {
        switch (unitType)
        {
            case UnitType.CHAMPION:
                return Take(ChampionPoolOf(originalTeamId, teamId), m_Champions);
            case UnitType.NORMAL or UnitType.STRONGER or UnitType.GIANT:
                return Take(m_MobPools.GetValueOrDefault((originalTeamId, teamId, unitType == UnitType.GIANT)), m_Mobs);
            default:
                Log.Exception(new ArgumentOutOfRangeException(nameof(unitType), unitType, "Trying to spawn an unsupported unit type"), driver);
                return null;
        }
    }

    /// <summary>Takes those out of the arena whose last act is over.</summary>
    public void DespawnUnits()
    {
        // Backwards, so that removals don't disturb the walk.
        for (int i = m_Mobs.Count - 1; i >= 0; i--)
            if (m_Mobs[i] is { ShouldDisappear: true } mob)
            {
                m_Mobs.RemoveAt(i);
                Return(mob, m_MobPools.GetValueOrDefault((mob.OriginalTeamId, mob.TeamId, mob.Data.Type == UnitType.GIANT)));
            }
        for (int i = m_Champions.Count - 1; i >= 0; i--)
            if (m_Champions[i] is { ShouldDisappear: true } champion)
            {
                m_Champions.RemoveAt(i);
                Return(champion, ChampionPoolOf(champion.OriginalTeamId, champion.TeamId));
            }
    }

    /// <summary>The crowds keep their pools.</summary>
    public void Reset()
    {
        if (m_Mobs.Exists(mob => !mob.IsDead) || m_Champions.Exists(champion => !champion.IsDead))
            Log.Warn("Destroying a bridge that is still being used", driver);
        foreach (var unit in m_Mobs.Concat<UnitBridgeBase>(m_Champions))
            unit.Destroy();
        m_Mobs.Clear();
        m_Champions.Clear();
        foreach (var pool in m_MobPools.Values)
            pool.Reset();
        foreach (var pool in m_ChampionPools)
            pool?.Reset();
    }

    private static T? Take<T>(GameControllerPool<T>? pool, List<T> arena)
        where T : UnitBridgeBase
    {
        if (pool?.GetEntityFromPool() is not { } unit)
            return null;
        arena.Add(unit);
        return unit;
    }

    /// <summary>Its side may have gone, and its pool with it.</summary>
    private static void Return<T>(T unit, GameControllerPool<T>? pool)
        where T : UnitBridgeBase
    {
        if (pool is null)
            unit.Destroy();
        else
            pool.PutEntityBackInPool(unit);
    }

    private static int SideOf(int teamId) => teamId == 0 ? Player : Rivals;

    private ChampionPool? ChampionPoolOf(int originalTeamId, int teamId) => m_ChampionPools[SideOf(originalTeamId), SideOf(teamId)];

    private void MakeChampionPools(int side, ChampionParameters champion)
    {
        DisposeChampionPools(side);
        m_ChampionPools[side, Player] = new(instantiator, champion.PlayerPrefabLink);
        m_ChampionPools[side, Rivals] = new(instantiator, champion.RivalPrefabLink);
    }

    private void DisposeChampionPools(int side)
    {
        foreach (int current in new[] { Player, Rivals })
        {
            m_ChampionPools[side, current]?.Dispose();
            m_ChampionPools[side, current] = null;
        }
    }
}
