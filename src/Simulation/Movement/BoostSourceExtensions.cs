namespace Tumbrix.Simulation;

public static class BoostSourceExtensions
{
    /// <summary>Only a blast throws the dead.</summary>
    public static bool ShouldContinueBoostingWhenUnitDies(this MovementOpti.BoostSource source) => source == MovementOpti.BoostSource.HitBoost;
}
