namespace Tumbrix.Core;

/// <summary>What the quality level of the machine changes in a battle.</summary>
public static class GeneralSettings
{
    static GeneralSettings() => App.Ended += Reset;

    /// <summary>Scales how much is shot, and how much those who are shot at can take.</summary>
    public static float ShootMultiplier { get; set; } = 1;

    /// <summary>Makes up for it where shots are counted.</summary>
    public static float ShootMultiplierScoreMultiplier { get; set; } = 1;

    /// <summary>The speeds of ordinary levels; empty for the usual ones.</summary>
    public static string CurrentUnitSpeedConfiguration { get; set; } = "";

    public static bool GameplayParticles { get; set; } = true;

    public static bool IsZoningEnabled { get; set; } = true;

    private static void Reset()
    {
        ShootMultiplier = ShootMultiplierScoreMultiplier = 1;
        CurrentUnitSpeedConfiguration = "";
        GameplayParticles = IsZoningEnabled = true;
    }
}
