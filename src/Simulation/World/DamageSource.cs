/*
 * Says what dealt a blow; spent units are charged with Structure.
 */
namespace Tumbrix.Simulation;

public enum DamageSource
{
    Mob,
    Champion,
    Ultimate,
    Structure,
}
