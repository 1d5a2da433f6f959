/*
 * Choices for how a death is shown; Instant is the default value.
 */
namespace Tumbrix.Simulation;

public enum DeathAnim
{
    Instant,
    Disappear,
    Normal,
}
