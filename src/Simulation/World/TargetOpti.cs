namespace Tumbrix.Simulation;

/// <summary>A place that units steer to.</summary>
public struct TargetOpti(GenerationalId id)
{
    public GenerationalId Id = id;
    public Vector3 Position;
    public bool IsTargetForAlly;
}
