namespace Tumbrix.Simulation;

/// <summary>Structures count their life in hundredths, so that small damage is not lost in rounding.</summary>
public static class FakeHealthMultiplier
{
    public static int Multiplier = 100;

    /// <summary>The number that the player reads. What still stands has at least 1.</summary>
    public static int Shown(int stored) => Multiplier == 0 ? 0 : Math.Max(stored / Multiplier, stored > 0 ? 1 : 0);
}
