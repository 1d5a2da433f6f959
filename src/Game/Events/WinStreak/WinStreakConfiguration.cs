namespace Tumbrix.Events;

/// <summary>Remote record: who has a streak, and how long it waits for him.</summary>
public sealed class WinStreakConfiguration
{
    public bool Enabled;
    public int MinLeagueId = 2;

    /// <summary>Below it a row's fallback takes the place of its castle raid.</summary>
    public int MinLevelForCastleRaid = 10;

    /// <summary>So long without a level counts as a loss.</summary>
    public int InactivityLimitInSeconds = 3600;
}
