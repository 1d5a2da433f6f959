/*
 * A new ObstacleOpti starts as Generic, because that is the zero value.
 */
namespace Tumbrix.Simulation;

public enum ObstacleType
{
    Generic,
    Diorama,
}
