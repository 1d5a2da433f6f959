using System.Numerics;

namespace Tumbrix.Maths;

/// <summary>Starts at a point and goes one way; the direction has length 1.</summary>
public readonly record struct Ray(Vector3 From, Vector3 Direction)
{
    public Vector3 At(float distance) => From + Direction * distance;

    /// <summary>False when the plane is parallel to it or lies behind.</summary>
    public bool Meets(Plane plane, out float distance)
    {
        float towards = Vector3.Dot(plane.Normal, Direction);
        distance = 0;
        if (MathF.Abs(towards) < 1e-6f)
            return false;
        distance = -Plane.DotCoordinate(plane, From) / towards;
        return distance >= 0;
    }
}
