namespace Tumbrix.Events;

/// <summary>The remote record of the prelude.</summary>
public sealed class PreludeSeasonConfiguration
{
    public bool IsFeatureEnabled = true;

    /// <summary>The introduction names a number of players between these two.</summary>
    public int MinOnlinePlayers = 1_000_000,
        MaxOnlinePlayers = 1_399_999;

    public int OnlinePlayerCount => Rng.IntTo(MinOnlinePlayers, MaxOnlinePlayers);
}
