/*
 * Moves a value towards a target as a critically damped spring does. The float and Vector2 forms
 * pad with zeros and use the Vector3 form, which slices the time where needed and leaves the
 * formula to Step. The caller keeps the velocity and passes it in again each time.
 */
using System.Numerics;

namespace Tumbrix.Maths;

/// <summary>Follows a target without swinging: exact for any frame time, and never past the target.</summary>
public static class Spring
{
    // With a top speed the way is limited slice by slice: in one long slice it would lag behind.
    private const float Slice = 0.02f;

    public static float Follow(float value, float target, ref float velocity, float smooth, float dt, float maxSpeed = float.PositiveInfinity)
    {
        var v = new Vector3(velocity, 0, 0);
        float result = Follow(new Vector3(value, 0, 0), new Vector3(target, 0, 0), ref v, smooth, dt, maxSpeed).X;
        velocity = v.X;
        return result;
    }

    public static Vector2 Follow(Vector2 value, Vector2 target, ref Vector2 velocity, float smooth, float dt, float maxSpeed = float.PositiveInfinity)
    {
        var v = new Vector3(velocity, 0);
        var result = Follow(new Vector3(value, 0), new Vector3(target, 0), ref v, smooth, dt, maxSpeed);
        velocity = new(v.X, v.Y);
        return new(result.X, result.Y);
    }

    public static Vector3 Follow(Vector3 value, Vector3 target, ref Vector3 velocity, float smooth, float dt, float maxSpeed = float.PositiveInfinity)
    {
        if (dt <= 0)
            return value;
        smooth = MathF.Max(smooth, 0.0001f);
        // Without a top speed the product is infinite and one step does. Far from the target, a dt
        // of 0.05 gives two slices of 0.02, and Step below takes the last 0.01.
        while (dt > Slice && Vector3.Distance(value, target) > maxSpeed * smooth)
        {
            value = Step(value, target, ref velocity, smooth, Slice, maxSpeed);
            dt -= Slice;
        }
        return Step(value, target, ref velocity, smooth, dt, maxSpeed);
    }

    private static Vector3 Step(Vector3 value, Vector3 target, ref Vector3 velocity, float smooth, float dt, float maxSpeed)
    {
        float omega = 2 / smooth,
            most = maxSpeed * smooth;
        var away = value - target;
        float distance = away.Length();
        // With smooth 0.5 and maxSpeed 10, a distance of 20 is cut to 5, so the step aims 5 ahead.
        if (distance > most)
            away *= most / distance;
        var aim = value - away;
        var push = velocity + omega * away;
        float fade = MathF.Exp(-omega * dt);
        var next = aim + (away + push * dt) * fade;
        velocity = (velocity - omega * dt * push) * fade;
        // A positive product means that next lies beyond the target; stopping dead there prevents
        // a swing back.
        if (Vector3.Dot(next - target, target - value) <= 0)
            return next;
        velocity = default;
        return target;
    }
}
