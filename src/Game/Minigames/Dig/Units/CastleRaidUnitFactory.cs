using Tumbrix.Battle;

namespace Tumbrix.Minigames;

/// <summary>A pool of units for each of the two teams, because a unit keeps the look of its first life.</summary>
public sealed class CastleRaidUnitFactory(Instantiator instantiator, ITemplate<CastleRaidUnit> template) : IDisposable
{
    private readonly CastleRaidUnitPool[] m_Pools = [new(instantiator, template), new(instantiator, template)];

    public CastleRaidUnit CreateUnit(int teamId) => m_Pools[teamId].GetEntityFromPool();

    public void ReturnUnitToPool(CastleRaidUnit unit) => m_Pools[unit.TeamId].PutEntityBackInPool(unit);

    public void Dispose()
    {
        foreach (var pool in m_Pools)
            pool.Dispose();
    }

    private sealed class CastleRaidUnitPool(Instantiator instantiator, ITemplate<CastleRaidUnit> template)
        : GameControllerPool<CastleRaidUnit>(instantiator, template)
    {
        protected override void InitializeEntity(CastleRaidUnit entity) { }
    }
}
