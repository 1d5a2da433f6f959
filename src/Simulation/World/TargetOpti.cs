namespace Tumbrix.Simulation;

/// <summary>A place that units steer to.</summary>
public struct TargetOpti(GenerationalId id)
{
    public GenerationalId Id = id;
    public Vector3 Position;
    public bool IsTargetForAlly;

    /// <summary>All that there is to take: champions see it from anywhere.</summary>
    public bool IsHoard;

    /// <summary>Other units don't steer there by themselves.</summary>
    public bool IsOnlyForChampions;
}
