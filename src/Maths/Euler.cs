using System.Numerics;

namespace Tumbrix.Maths;

/// <summary>Angles in degrees. They turn about z, then x, then y; yaw grows from +z towards +x.</summary>
public static class Euler
{
    private const float Rad = MathF.PI / 180;

    public static Quaternion Yaw(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * Rad);

    public static Quaternion ToRotation(Vector3 degrees) => Quaternion.CreateFromYawPitchRoll(degrees.Y * Rad, degrees.X * Rad, degrees.Z * Rad);

    /// <summary>Each angle from 0 up to 360.</summary>
    public static Vector3 FromRotation(Quaternion q)
    {
        float sinX = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        float x = MathF.Asin(sinX),
            y,
            z;
        if (MathF.Abs(sinX) > 0.99999f)
        {
            // Looking straight up or down, yaw and roll are one turn: call it yaw.
            y = 2 * MathF.Atan2(q.Y, q.W);
            z = 0;
        }
        else
        {
            y = MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            z = MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new(Positive(x), Positive(y), Positive(z));
    }

    private static float Positive(float radians)
    {
        float d = radians / Rad % 360;
        if (d < -0.0001f)
            d += 360;
        return MathF.Abs(d) < 0.0001f ? 0 : d;
    }
}
