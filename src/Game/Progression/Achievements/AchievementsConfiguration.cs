namespace Tumbrix.Progression;

/// <summary>Remote record. Switching the feature off erases what the player has achieved.</summary>
public sealed class AchievementsConfiguration
{
    public bool IsFeatureEnabled { get; set; } = true;
}
