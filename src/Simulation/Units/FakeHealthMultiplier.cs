namespace Tumbrix.Simulation;

/// <summary>Structures count their life in hundredths, so that small damage is not lost in rounding.</summary>
public static class FakeHealthMultiplier
{
    public static int Multiplier = 100;

    /// <summary>The number that the player reads.</summary>
    public static int Shown(int stored) => Multiplier == 0 ? 0 : stored / Multiplier;
}
