/*
 * Names axis 0 and axis 1 as the bits 1 << axis.
 */
namespace Tumbrix.Engine;

[Flags]
public enum Axes
{
    None = 0,
    Horizontal = 1,
    Vertical = 2,
    Both = 3,
}
