namespace Tumbrix.Events;

/// <summary>Remote record.</summary>
public sealed class DailyBonusConfiguration
{
    public bool IsFeatureEnabled = true;

    /// <summary>A missed day begins the week anew.</summary>
    public bool ResetStreak;
}
