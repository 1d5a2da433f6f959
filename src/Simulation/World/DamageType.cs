/*
 * Kind of damage handed to InflictDamage; blows between units and structures pass Normal.
 */
namespace Tumbrix.Simulation;

public enum DamageType
{
    Normal,
    ChampionAttack,
}
