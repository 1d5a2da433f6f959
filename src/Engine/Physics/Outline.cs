using Clipper2Lib;

namespace Tumbrix.Engine;

/// <summary>A corner of an outline. Whole numbers, so that cutting is exact however often it is done.</summary>
public readonly record struct IntPoint(long X, long Y);

/// <summary>Closed outlines in a plane. They run counter-clockwise; a hole runs the other way.</summary>
public static class Outline
{
    private static readonly Clipper64 s_Clipper = new() { PreserveCollinear = false };

    /// <summary>Fills the list with what is left of the subject. Parts that only meet in a point come apart.</summary>
    public static void Cut(ReadOnlySpan<IntPoint> subject, ReadOnlySpan<IntPoint> cutter, List<IntPoint[]> pieces)
    {
        Paths64 difference = [],
            simple = [];
        s_Clipper.Clear();
        s_Clipper.AddSubject(ToPath(subject));
        s_Clipper.AddClip(ToPath(cutter));
        s_Clipper.Execute(ClipType.Difference, FillRule.EvenOdd, difference);
        s_Clipper.Clear();
        s_Clipper.AddSubject(difference);
        s_Clipper.Execute(ClipType.Union, FillRule.Positive, simple);
        pieces.Clear();
        foreach (var path in simple)
            pieces.Add([.. path.Select(p => new IntPoint(p.X, p.Y))]);
    }

    /// <summary>Negative for a hole.</summary>
    public static float Area(ReadOnlySpan<Vector2> outline)
    {
        // Measured from its first corner: far from the origin a small area would drown in the rounding.
        float twice = 0;
        for (int i = 2; i < outline.Length; i++)
            twice += Cross(outline[i - 1] - outline[0], outline[i] - outline[0]);
        return twice / 2;
    }

    public static bool Contains(ReadOnlySpan<Vector2> outline, Vector2 point)
    {
        bool isInside = false;
        for (int i = 0, j = outline.Length - 1; i < outline.Length; j = i++)
        {
            Vector2 a = outline[j],
                b = outline[i];
            if (a.Y > point.Y != b.Y > point.Y && point.X < a.X + (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y))
                isInside = !isInside;
        }
        return isInside;
    }

    /// <summary>Fills the list with three corners for each triangle, counter-clockwise. Of an outline that crosses itself it gives those that can be found.</summary>
    public static void Triangulate(ReadOnlySpan<Vector2> outline, List<int> triangles)
    {
        triangles.Clear();
        int left = outline.Length;
        Span<int> ring = left <= 256 ? stackalloc int[left] : new int[left];
        bool isForward = Area(outline) > 0;
        for (int i = 0; i < left; i++)
            ring[i] = isForward ? i : left - 1 - i;
        for (int at = 0, misses = 0; left > 2 && misses < 2 * left; at = (at + 1) % left)
        {
            int u = ring[(at + left - 1) % left],
                v = ring[at],
                w = ring[(at + 1) % left];
            if (!IsEar(outline, ring[..left], outline[u], outline[v], outline[w]))
            {
                misses++;
                continue;
            }
            triangles.AddRange(u, v, w);
            ring[(at + 1)..left].CopyTo(ring[at..]);
            left--;
            misses = 0;
        }
    }

    /// <summary>The point of the stretch from a to b that is nearest to another.</summary>
    public static Vector2 Nearest(Vector2 a, Vector2 b, Vector2 point) =>
        a == b ? a : Num.Lerp(a, b, Vector2.Dot(point - a, b - a) / Vector2.DistanceSquared(a, b));

    /// <summary>Whether the stretch from a to b meets that from c to d; parallel ones never do.</summary>
    internal static bool Crosses(Vector2 a, Vector2 b, Vector2 c, Vector2 d) =>
        Cross(b - a, d - c) != 0 && Cross(b - a, c - a) * Cross(b - a, d - a) <= 0 && Cross(d - c, a - c) * Cross(d - c, b - c) <= 0;

    internal static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    private static bool IsEar(ReadOnlySpan<Vector2> outline, ReadOnlySpan<int> ring, Vector2 u, Vector2 v, Vector2 w)
    {
        if (Cross(v - u, w - u) <= 0)
            return false;
        foreach (int corner in ring)
        {
            var p = outline[corner];
            if (p != u && p != v && p != w && Cross(v - u, p - u) >= 0 && Cross(w - v, p - v) >= 0 && Cross(u - w, p - w) >= 0)
                return false;
        }
        return true;
    }

    private static Path64 ToPath(ReadOnlySpan<IntPoint> outline)
    {
        var path = new Path64(outline.Length);
        foreach (var p in outline)
            path.Add(new(p.X, p.Y));
        return path;
    }
}
