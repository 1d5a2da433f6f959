namespace Tumbrix.Simulation;

/// <summary>The size of a unit that shrinks with its life.</summary>
internal struct ScalerOpti
{
    public GenerationalId Id;
    public float Scale;
    public float DefaultScale;
    public float ScalerMinScale;
}
