namespace Tumbrix.Core;

/// <summary>Stands its children in a ring, or in a part of one, each facing the middle.</summary>
public sealed class PlaceChildrenInCircle : Component
{
    public float Radius = 1;

    /// <summary>Where the first one stands, in radians from +x.</summary>
    public float Offset;

    /// <summary>The part of the ring that they take.</summary>
    public float Amplitude = 1;

    protected override void OnCreate() => PlaceChildren();

    public void PlaceChildren()
    {
        for (int i = 0; i < Children.Count; i++)
        {
            var (sin, cos) = MathF.SinCos(Offset + Amplitude * MathF.Tau * i / Children.Count);
            Children[i].Position = Position + new Vector3(cos, 0, sin) * Radius;
            Children[i].Rotation = Num.Look(new(-cos, 0, -sin), Vector3.UnitY, Children[i].Rotation);
        }
    }
}
