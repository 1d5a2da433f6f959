namespace Tumbrix.Events;

/// <summary>Remote record of the loadout challenge.</summary>
public sealed class LoadoutChallengeConfiguration() : DailyChallengeConfiguration("Monday", "Thursday")
{
    public bool IsFeatureEnabled = true;
}
