/*
 * Holds the remote values by which RouletteManager enables the wheel and times its rest.
 */
namespace Tumbrix.Armory;

public sealed class RouletteRemoteConfig
{
    public bool EnableSpinWheel;
    public int CooldownInSeconds;
}
