/*
 * Three kinds of gate, numbered from 0, so an unset value is Regular.
 */
namespace Tumbrix.Battle;

public enum GateVisualType
{
    Regular,
    Super,
    PowerUp,
}
