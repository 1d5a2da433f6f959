/*
 * Carries the damage of one attack and deals it in a single call to the units and structures
 * inside a collider. Team 0 strikes the enemy's side, and every other team strikes the allies of
 * team 0.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

/// <summary>What a blow, a shot or a blast does to everything in its area.</summary>
public readonly record struct AreaDamage(
    DamageSource DamageSource,
    DamageType DamageType,
    int DamageToUnits,
    int DamageToStructures,
    int SpecialDamageToStructures
)
{
    /// <param name="push">What else happens to each unit.</param>
    public void Inflict(int teamId, GeometryCollision.ICollider area, BoostAwayFromPositionCommand? push = null)
    {
        var attack = new AttackUnitCommand(teamId, DamageToUnits, DamageSource, DamageType);
        GameController.ApplyCommandToAllUnitsInside(allyUnits: teamId != 0, new Blow(attack, push), area);
        GameController.ApplyDamageAttackableStructures(
            applyToAllies: teamId != 0,
            applyToEnemies: teamId == 0,
            teamId,
            DamageToStructures,
            SpecialDamageToStructures,
            DamageSource,
            area
        );
    }

    /// <summary>
    /// Joins damage and push into one command, so the units in the area are looked up once; the
    /// damage comes first, and a null push leaves it alone.
    /// </summary>
    private readonly struct Blow(AttackUnitCommand attack, BoostAwayFromPositionCommand? push) : IUnitCommand
    {
        public void Apply(UnitOpti unit)
        {
            attack.Apply(unit);
            push?.Apply(unit);
        }
    }
}
