/*
 * A default TriggerOpti says Line, because that is the zero value.
 */
namespace Tumbrix.Simulation;

public enum TriggerType
{
    Line,
    Rectangle,
    Circle,
}
