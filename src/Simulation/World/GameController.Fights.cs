namespace Tumbrix.Simulation;

/// <summary>Units that fight units.</summary>
public static partial class GameController
{
    /// <summary>Where in the set of the player's units the next tick goes on.</summary>
    private static int s_AllyAttackFirstIndex;

    private static readonly EnemyReach s_EnemyReach = new();

    private const int DamagesPerExchange = 2;

    private static void ComputeUnitsUnitsAttacks()
    {
        ComputeAllyAttacks();
        if (GetUnitCount(1) > 0 && GetUnitCount(2) > 0)
            ComputeEnemyAttacks();
    }

    /// <summary>The player's units take turns in looking for enemies; enemies only answer.</summary>
    private static void ComputeAllyAttacks()
    {
        for (int examined = 0; examined < MAX_NUMBER_ALLY_ATTACK_PER_FRAME && s_AllyAttackFirstIndex < s_AllyUnits.Count; examined++)
        {
            int index = s_AllyUnits[s_AllyAttackFirstIndex++].EntityId;
            if (CanBeFought(index))
                AttackNeighbours(index);
        }
        if (s_AllyAttackFirstIndex >= s_AllyUnits.Count)
            s_AllyAttackFirstIndex = 0;
    }

    /// <summary>Fights every enemy in reach, even when it dies in the first exchange.</summary>
    private static void AttackNeighbours(int ally)
    {
        if (s_WorldPartitioner is not { } grid)
            return;
        grid.GetCellIndexes(s_Units[ally].Position, out int cellX, out int cellZ);
        float reach = s_Units[ally].AttackRadius;
        for (int x = cellX - 1; x <= cellX + 1; x++)
        {
            for (int z = cellZ - 1; z <= cellZ + 1; z++)
            {
                if (!grid.IsInside(x, z))
                    continue;
                foreach (int enemy in grid.GetAttackablesInCell(x, z))
                {
                    if (!CanBeFought(enemy))
                        continue;
                    // A unit with a longer reach widens the search for all that come after it.
                    reach = Math.Max(reach, s_Units[enemy].AttackRadius);
                    if (Distances.Sqr(s_Units[ally].Position, s_Units[enemy].Position) > reach * reach)
                        continue;
                    Exchange(ally, enemy);
                }
            }
        }
    }

    /// <summary>Two enemy sides: everyone looks for everyone, so two in reach meet twice.</summary>
    private static void ComputeEnemyAttacks()
    {
        s_EnemyReach.Refresh(s_EnemyUnits.Items, s_Units, s_Attackables);
        int version = s_Version;
        for (int position = 0; position < s_EnemyUnits.Count; position++)
        {
            int attacker = s_EnemyUnits[position].EntityId;
            if (!CanBeFought(attacker))
                continue;
            var near = s_EnemyReach.Near(position, s_Units[attacker].Position);
            foreach (int other in near)
            {
                int enemy = s_EnemyUnits[other].EntityId;
                float reach = s_EnemyReach.ReachAt(position, other);
                if (Distances.Sqr(s_Units[attacker].Position, s_Units[enemy].Position) > reach * reach)
                    continue;
                Exchange(attacker, enemy);
                version += DamagesPerExchange;
                if (version == s_Version)
                    continue;
                // A listener changed the crowd: nothing that was looked up holds any more.
                AttackOthersFrom(other + 1, attacker, reach);
                s_EnemyReach.Refresh(s_EnemyUnits.Items, s_Units, s_Attackables);
                version = s_Version;
                near = [];
                break;
            }
            foreach (int other in near)
            {
                if (!CanBeFought(s_EnemyUnits[other].EntityId))
                    s_EnemyReach.Remove(other);
            }
            if (!CanBeFought(attacker))
                s_EnemyReach.Remove(position);
        }
    }

    /// <summary>The same search one by one, from a position on.</summary>
    private static void AttackOthersFrom(int position, int attacker, float reach)
    {
        for (; position < s_EnemyUnits.Count; position++)
        {
            int other = s_EnemyUnits[position].EntityId;
            if (s_Units[other].TeamId == s_Units[attacker].TeamId || !CanBeFought(other))
                continue;
            reach = Math.Max(reach, s_Units[other].AttackRadius);
            if (Distances.Sqr(s_Units[attacker].Position, s_Units[other].Position) <= reach * reach)
                Exchange(attacker, other);
        }
    }

    private static bool CanBeFought(int index) => s_Attackables[index].CurrentLife > 0 && s_Attackables[index].CanBeDamaged;

    /// <summary>Each deals the strength it has left, and loses the other's.</summary>
    private static void Exchange(int a, int b)
    {
        int strengthA = s_Units[a].DamageToUnits,
            strengthB = s_Units[b].DamageToUnits;
        InflictDamage(a, s_Units[b].TeamId, strengthB, s_Units[b].DamageSource, DamageType.Normal);
        s_Units[a].DamageToUnits = Math.Max(0, strengthA - strengthB);
        InflictDamage(b, s_Units[a].TeamId, strengthA, s_Units[a].DamageSource, DamageType.Normal);
        s_Units[b].DamageToUnits = Math.Max(0, strengthB - strengthA);
    }
}
