using System.Numerics;

namespace Tumbrix.Maths;

public static class Vector2Extensions
{
    /// <summary>The place in the world of a point on the ground.</summary>
    public static Vector3 ToVector3xz(this Vector2 v) => new(v.X, 0, v.Y);
}
