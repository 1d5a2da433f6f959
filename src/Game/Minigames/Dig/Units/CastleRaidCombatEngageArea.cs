/*
 * Keeps the units that have entered the trigger in one list for each side until they die. On each
 * update in which both sides have members, those without a living target are shuffled and dealt
 * out over the opposing list.
 */
namespace Tumbrix.Minigames;

/// <summary>Allies and enemies who have entered it run at each other, wherever they go afterwards.</summary>
public sealed class CastleRaidCombatEngageArea : Component, ITrigger
{
    public Vector2 Size = Vector2.One;

    private readonly List<CastleRaidUnit> m_AllyUnits = [],
        m_EnemyUnits = [],
        m_Free = [];

    public void OnEnter(Thing other)
    {
        if (CastleRaidUnit.Of(other) is not { } unit)
            return;
        var side = unit.TeamId == 0 ? m_AllyUnits : m_EnemyUnits;
        if (side.Contains(unit))
            return;
        side.Add(unit);
        // Death takes the unit off the list, so the lists offer living targets. The unit drops its
        // listeners as it dies, so one that comes back from the pool can be added again without a
        // second handler.
        unit.OnDeathEvent += dead => side.Remove(dead);
    }

    protected override void Build(Builder b) => b.Trigger(Size);

    protected override void OnUpdate()
    {
        if (m_AllyUnits.Count == 0 || m_EnemyUnits.Count == 0)
            return;
        Aim(m_AllyUnits, m_EnemyUnits);
        Aim(m_EnemyUnits, m_AllyUnits);
    }

    private void Aim(List<CastleRaidUnit> units, List<CastleRaidUnit> targets)
    {
        m_Free.Clear();
        foreach (var unit in units)
            if (!unit.HasValidTarget)
                m_Free.Add(unit);
        Rng.Shuffle(m_Free);
        // The remainder starts over when targets run out: five free units and two targets give 0,
        // 1, 0, 1, 0.
        for (int i = 0; i < m_Free.Count; i++)
            m_Free[i].SetTarget(targets[i % targets.Count]);
    }
}
