/*
 * Selects the formulas by which UnitData computes life, damage and push.
 */
namespace Tumbrix.Simulation;

public enum UnitType
{
    NORMAL,
    GIANT,
    STRONGER,
    CHAMPION,
}
