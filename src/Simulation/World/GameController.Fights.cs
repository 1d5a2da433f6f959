namespace Tumbrix.Simulation;

/// <summary>Units that fight units.</summary>
public static partial class GameController
{
    /// <summary>Where in the set of the player's units the next tick goes on.</summary>
    private static int s_AllyAttackFirstIndex;

    private static void ComputeUnitsUnitsAttacks()
    {
        ComputeAllyAttacks();
        if (GetUnitCount(1) > 0 && GetUnitCount(2) > 0) ComputeEnemyAttacks();
    }

    /// <summary>The player's units take turns in looking for enemies; enemies only answer.</summary>
    private static void ComputeAllyAttacks()
    {
        for (int examined = 0; examined < MAX_NUMBER_ALLY_ATTACK_PER_FRAME && s_AllyAttackFirstIndex < s_AllyUnits.Count; examined++)
        {
            int index = s_AllyUnits[s_AllyAttackFirstIndex++].EntityId;
            if (CanBeFought(index)) AttackNeighbours(index);
        }
        if (s_AllyAttackFirstIndex >= s_AllyUnits.Count) s_AllyAttackFirstIndex = 0;
    }

    /// <summary>Fights every enemy in reach, even when it dies in the first exchange.</summary>
    private static void AttackNeighbours(int ally)
    {
        if (s_WorldPartitioner is not { } grid) return;
        grid.GetCellIndexes(s_Units[ally].Position, out int cellX, out int cellZ);
        float reach = s_Units[ally].AttackRadius;
        for (int x = cellX - 1; x <= cellX + 1; x++)
        {
            for (int z = cellZ - 1; z <= cellZ + 1; z++)
            {
                if (!grid.IsInside(x, z)) continue;
                foreach (int enemy in grid.GetAttackablesInCell(x, z))
                {
                    if (!CanBeFought(enemy)) continue;
                    // Who has a longer reach widens it for all that come after.
                    reach = Math.Max(reach, s_Units[enemy].AttackRadius);
                    if (Distances.Sqr(s_Units[ally].Position, s_Units[enemy].Position) <= reach * reach) Exchange(ally, enemy);
                }
            }
        }
    }

    /// <summary>Two enemy sides: everyone looks for everyone, so two in reach meet twice.</summary>
    private static void ComputeEnemyAttacks()
    {
        for (int i = 0; i < s_EnemyUnits.Count; i++)
        {
            int attacker = s_EnemyUnits[i].EntityId;
            if (!CanBeFought(attacker)) continue;
            float reach = s_Units[attacker].AttackRadius;
            for (int j = 0; j < s_EnemyUnits.Count; j++)
            {
                int other = s_EnemyUnits[j].EntityId;
                if (s_Units[other].TeamId == s_Units[attacker].TeamId || !CanBeFought(other)) continue;
                reach = Math.Max(reach, s_Units[other].AttackRadius);
                if (Distances.Sqr(s_Units[attacker].Position, s_Units[other].Position) <= reach * reach) Exchange(attacker, other);
            }
        }
    }

    private static bool CanBeFought(int index) => s_Attackables[index].CurrentLife > 0 && s_Attackables[index].CanBeDamaged;

    /// <summary>Each deals the strength it has left, and loses the other's.</summary>
    private static void Exchange(int a, int b)
    {
        int strengthA = s_Units[a].DamageToUnits, strengthB = s_Units[b].DamageToUnits;
        InflictDamage(a, s_Units[b].TeamId, strengthB, s_Units[b].DamageSource, DamageType.Normal);
        s_Units[a].DamageToUnits = Math.Max(0, strengthA - strengthB);
        InflictDamage(b, s_Units[a].TeamId, strengthA, s_Units[a].DamageSource, DamageType.Normal);
        s_Units[b].DamageToUnits = Math.Max(0, strengthB - strengthA);
    }
}
