namespace Tumbrix.Engine;

/// <summary>How a shake grows, holds and dies down, in seconds of real time.</summary>
public sealed class ShakeShape
{
    public float Attack,
        Sustain = 0.1f,
        Decay = 0.25f;

    /// <summary>Metres for a velocity of 1.</summary>
    public float Strength = 0.15f;

    /// <summary>Swings a second.</summary>
    public float Rate = 14;

    /// <summary>Beyond this many metres nobody feels it; 0 reaches everywhere.</summary>
    public float Reach;

    public float Length => Attack + Sustain + Decay;

    /// <summary>Strength at a time after the blow, 0 to 1.</summary>
    public float At(float time)
    {
        if (time < 0 || time >= Length)
            return 0;
        if (time < Attack)
            return time / Attack;
        float left = Length - time;
        return left >= Decay ? 1 : left / Decay * (left / Decay);
    }
}

/// <summary>All shakes that are felt now. They run on real time: slow motion leaves them alone.</summary>
internal static class CameraShakes
{
    private readonly record struct Blow(ShakeShape Shape, Vector3 Place, Vector3 Velocity, double Start);

    private static readonly List<Blow> s_Blows = [];

    public static void Add(ShakeShape shape, Vector3 place, Vector3 velocity) => s_Blows.Add(new(shape, place, velocity, Time.RealNow));

    public static Vector3 OffsetAt(Vector3 listener)
    {
        var sum = Vector3.Zero;
        for (int i = s_Blows.Count - 1; i >= 0; i--)
        {
            var (shape, place, velocity, start) = s_Blows[i];
            float time = (float)(Time.RealNow - start);
            if (time >= shape.Length)
            {
                s_Blows.RemoveAt(i);
                continue;
            }
            float felt = shape.Reach <= 0 ? 1 : Math.Clamp(1 - Vector3.Distance(place, listener) / shape.Reach, 0, 1);
            sum += velocity * (shape.Strength * shape.At(time) * felt * MathF.Cos(time * shape.Rate * MathF.Tau));
        }
        return sum;
    }

    public static void Reset() => s_Blows.Clear();
}
