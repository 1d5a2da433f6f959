namespace Tumbrix.Maths;

/// <summary>A point of a curve: time, value and the slopes on both sides. An infinite slope holds the earlier value.</summary>
public readonly record struct CurveKey(float Time, float Value, float In = 0, float Out = 0);

/// <summary>A value over time, smooth between its keys; outside them it holds the end values.</summary>
public sealed class Curve(params CurveKey[] keys)
{
    /// <summary>3t² − 2t³.</summary>
    public static readonly Curve EaseInOut = new(new(0, 0), new(1, 1));

    private readonly CurveKey[] m_Keys = keys;

    public IReadOnlyList<CurveKey> Keys => m_Keys;

    /// <summary>The last key's time.</summary>
    public float Length => m_Keys.Length == 0 ? 0 : m_Keys[^1].Time;

    /// <summary>Straight lines between points.</summary>
    public static Curve Lines(params ReadOnlySpan<(float Time, float Value)> points)
    {
        var keys = new CurveKey[points.Length];
        for (int i = 0; i < keys.Length; i++)
            keys[i] = new(
                points[i].Time,
                points[i].Value,
                i > 0 ? Slope(points[i - 1], points[i]) : 0,
                i < keys.Length - 1 ? Slope(points[i], points[i + 1]) : 0
            );
        return new(keys);

        static float Slope((float Time, float Value) a, (float Time, float Value) b) => b.Time > a.Time ? (b.Value - a.Value) / (b.Time - a.Time) : 0;
    }

    public float At(float time)
    {
        if (m_Keys.Length == 0)
            return 0;
        if (time <= m_Keys[0].Time)
            return m_Keys[0].Value;
        if (time >= m_Keys[^1].Time)
            return m_Keys[^1].Value;
        int next = 1;
        while (m_Keys[next].Time <= time)
            next++;
        ref readonly CurveKey a = ref m_Keys[next - 1],
            b = ref m_Keys[next];
        if (!float.IsFinite(a.Out) || !float.IsFinite(b.In))
            return a.Value;
        float width = b.Time - a.Time,
            t = (time - a.Time) / width,
            u = 1 - t;
        return u * u * ((1 + 2 * t) * a.Value + t * width * a.Out) + t * t * ((3 - 2 * t) * b.Value - u * width * b.In);
    }
}
