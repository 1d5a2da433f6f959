using System.Numerics;
using System.Runtime.InteropServices;

namespace Tumbrix.Maths;

/// <summary>Small exact functions for numbers, angles (in degrees) and directions.</summary>
public static class Num
{
    private const float Degrees = 180 / MathF.PI;

    // Rounding

    /// <summary>Halves to even; saturates, and NaN gives 0.</summary>
    public static int Round(float value) => (int)MathF.Round(value);

    /// <summary>Halves away from zero; saturates, and NaN gives 0.</summary>
    public static int RoundAway(float value) => (int)MathF.Round(value, MidpointRounding.AwayFromZero);

    // Ranges

    public static float Clamp01(float value) => value > 0 ? MathF.Min(value, 1) : 0;

    /// <summary>From a to b, never beyond them.</summary>
    public static float Lerp(float a, float b, float t) => a + (b - a) * Clamp01(t);

    public static Vector2 Lerp(Vector2 a, Vector2 b, float t) => a + (b - a) * Clamp01(t);

    /// <summary>Where value lies between a and b, 0 to 1; 0 when they are equal.</summary>
    public static float Fraction(float a, float b, float value) => a == b ? 0 : Clamp01((value - a) / (b - a));

    /// <summary>From 0 up to the length, never negative.</summary>
    public static float Repeat(float value, float length) => Math.Clamp(value - MathF.Floor(value / length) * length, 0, length);

    /// <summary>Runs from 0 to the length and back.</summary>
    public static float PingPong(float value, float length) => length - MathF.Abs(Repeat(value, length * 2) - length);

    public static float Towards(float value, float target, float most) =>
        MathF.Abs(target - value) <= most ? target : value + MathF.Sign(target - value) * most;

    public static Vector2 Towards(Vector2 value, Vector2 target, float most)
    {
        float distance = Vector2.Distance(value, target);
        return distance <= most || distance == 0 ? target : value + (target - value) * (most / distance);
    }

    // Angles

    /// <summary>The shortest way from one angle to another, above -180 up to 180.</summary>
    public static float DeltaAngle(float from, float to)
    {
        float delta = Repeat(to - from, 360);
        return delta > 180 ? delta - 360 : delta;
    }

    public static float TurnTowards(float angle, float target, float most)
    {
        float delta = DeltaAngle(angle, target);
        return MathF.Abs(delta) <= most ? target : angle + MathF.Sign(delta) * most;
    }

    public static Quaternion Slerp(Quaternion from, Quaternion to, float t) => Quaternion.Slerp(from, to, Clamp01(t));

    /// <summary>0 to 180; 0 when one of them has hardly any length.</summary>
    public static float Angle(Vector3 from, Vector3 to)
    {
        float lengths = MathF.Sqrt(from.LengthSquared() * to.LengthSquared());
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(from, to) / lengths, -1, 1)) * Degrees;
    }

    /// <summary>About the axis as yaw about y: positive from +z to +x.</summary>
    public static float SignedAngle(Vector3 from, Vector3 to, Vector3 axis) =>
        Vector3.Dot(axis, Vector3.Cross(from, to)) < 0 ? -Angle(from, to) : Angle(from, to);

    /// <summary>Positive counter-clockwise.</summary>
    public static float SignedAngle(Vector2 from, Vector2 to) => SignedAngle(new Vector3(from, 0), new Vector3(to, 0), Vector3.UnitZ);

    // Directions

    /// <summary>Length 1, or zero for a vector that has hardly any.</summary>
    public static Vector3 Unit(Vector3 v)
    {
        float length = v.Length();
        return length > 1e-5f ? v / length : Vector3.Zero;
    }

    public static Vector2 Unit(Vector2 v)
    {
        float length = v.Length();
        return length > 1e-5f ? v / length : Vector2.Zero;
    }

    /// <summary>The rotation whose forward is the direction; a zero direction gives what to keep.</summary>
    public static Quaternion Look(Vector3 direction, Vector3 up, Quaternion keep)
    {
        var z = Unit(direction);
        if (z == Vector3.Zero)
            return keep;
        var x = Unit(Vector3.Cross(up, z));
        // Straight along "up" every side is as good: take the one that a plain pitch gives.
        if (x == Vector3.Zero)
            x = Unit(Vector3.Cross(MathF.Abs(z.Y) > 0.9f ? new Vector3(0, 0, -MathF.Sign(z.Y)) : Vector3.UnitY, z));
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    public static Quaternion Look(Vector3 direction, Quaternion keep) => Look(direction, Vector3.UnitY, keep);

    // Texts, lists, dates

    /// <summary>FNV-1a over UTF-16 units: equal at every start, unlike the text's own hash code.</summary>
    public static int StableHash(string text)
    {
        uint hash = 2166136261;
        foreach (char c in text)
            hash = (hash ^ c) * 16777619;
        return (int)hash;
    }

    /// <summary>Equal elements keep their order. Short lists are sorted without allocating.</summary>
    public static void StableSort<T>(this List<T> list, Comparison<T> comparison)
    {
        var items = CollectionsMarshal.AsSpan(list);
        if (items.Length > 64)
        {
            list.Order(Comparer<T>.Create(comparison)).ToArray().CopyTo(items);
            return;
        }
        for (int i = 1; i < items.Length; i++)
        {
            var item = items[i];
            int at = i;
            while (at > 0 && comparison(items[at - 1], item) > 0)
            {
                items[at] = items[at - 1];
                at--;
            }
            items[at] = item;
        }
    }

    /// <summary>Stops at the earliest and the latest date.</summary>
    public static DateTime Plus(this DateTime date, TimeSpan span)
    {
        if (span > DateTime.MaxValue - date)
            return DateTime.SpecifyKind(DateTime.MaxValue, date.Kind);
        if (span < DateTime.MinValue - date)
            return DateTime.SpecifyKind(DateTime.MinValue, date.Kind);
        return date + span;
    }
}
