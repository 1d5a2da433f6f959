using System.Numerics;

namespace Tumbrix.Maths;

/// <summary>A smooth line through its points. t runs from 0 to 1 by length, so that equal steps are equal ways.</summary>
public sealed class Spline
{
    private const int Pieces = 16;

    private readonly Vector3[] m_Points;
    private readonly float[] m_Way;

    public Spline(params Vector3[] points)
    {
        m_Points = points;
        m_Way = new float[Math.Max((points.Length - 1) * Pieces, 0) + 1];
        for (int i = 1; i < m_Way.Length; i++)
            m_Way[i] = m_Way[i - 1] + Vector3.Distance(Between((i - 1f) / Pieces), Between((float)i / Pieces));
    }

    public IReadOnlyList<Vector3> Points => m_Points;

    public float Length => m_Way[^1];

    public Vector3 Point(float t) => m_Points.Length == 0 ? default : Between(Place(t));

    /// <summary>The direction of the way there, of length 1.</summary>
    public Vector3 Tangent(float t)
    {
        if (m_Points.Length < 2)
            return default;
        float place = Place(t),
            last = m_Points.Length - 1;
        return Num.Unit(Between(MathF.Min(place + 0.01f, last)) - Between(MathF.Max(place - 0.01f, 0)));
    }

    /// <summary>Turns a part of the length into a place between the points.</summary>
    private float Place(float t)
    {
        float way = Num.Clamp01(t) * Length;
        int next = Array.BinarySearch(m_Way, way);
        if (next < 0)
            next = ~next;
        if (next == 0)
            return 0;
        if (next >= m_Way.Length)
            return m_Points.Length - 1;
        float piece = m_Way[next] - m_Way[next - 1];
        return (next - 1 + (piece > 0 ? (way - m_Way[next - 1]) / piece : 0)) / Pieces;
    }

    private Vector3 Between(float place)
    {
        int i = Math.Clamp((int)place, 0, Math.Max(m_Points.Length - 2, 0));
        if (m_Points.Length < 2)
            return m_Points[0];
        float t = place - i;
        Vector3 a = m_Points[i],
            b = m_Points[i + 1];
        // Beyond the ends the line goes on as it came.
        var before = i > 0 ? m_Points[i - 1] : 2 * a - b;
        var after = i + 2 < m_Points.Length ? m_Points[i + 2] : 2 * b - a;
        return 0.5f * (2 * a + (b - before) * t + (2 * before - 5 * a + 4 * b - after) * (t * t) + (3 * (a - b) + after - before) * (t * t * t));
    }
}
