using System.Numerics;

namespace Tumbrix.Maths;

public static class Vector3Extensions
{
    /// <summary>The point on the ground.</summary>
    public static Vector2 xz(this Vector3 v) => new(v.X, v.Z);
}
