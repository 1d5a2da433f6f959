/*
 * Holds the switch that allows vibration, on by default.
 */
namespace Tumbrix.Core;

public sealed class HapticConfiguration
{
    public bool IsVibrationAllowed = true;
}
