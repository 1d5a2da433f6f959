namespace Tumbrix.Engine;

// Whether a point of the window meets the rectangle.
public sealed partial class Rect
{
    /// <summary>Window pixels; for a canvas in the world, where the main camera sees it.</summary>
    public bool Contains(Vector2 screenPoint) => Root is { } canvas && canvas.FromScreen(screenPoint, out var at) && Holds(ToOwn(canvas, at));

    internal bool Holds(Vector2 local)
    {
        var p = local + m_Pivot * m_Size;
        return p.X >= 0 && p.Y >= 0 && p.X <= m_Size.X && p.Y <= m_Size.Y;
    }

    /// <summary>Whether the window pixel would be hit if the rectangle had at least that size. <paramref name="inside"/> is the nearest pixel that really is.</summary>
    internal bool TryNear(Vector2 pixel, float least, out Vector2 inside)
    {
        inside = pixel;
        if (Root is not { InWorld: false } canvas || !canvas.FromScreen(pixel, out var at) || !TryReach(canvas, ref at))
            return false;
        var (min, max) = Bounds;
        var margin = Vector2.Max((new Vector2(least) - m_Size) / 2, Vector2.Zero);
        if (at.X < min.X - margin.X || at.Y < min.Y - margin.Y || at.X > max.X + margin.X || at.Y > max.Y + margin.Y)
            return false;
        var own = Vector2.Clamp(at, min + Vector2.One, max - Vector2.One);
        var place = Vector3.Transform(new Vector3(own, 0), Node.WorldMatrix);
        inside = new(place.X, place.Y);
        return true;
    }

    /// <summary>From the space of the canvas at the top to its own. False where it is scaled to nothing.</summary>
    internal bool TryReach(Canvas canvas, ref Vector2 at)
    {
        at = ToOwn(canvas, at);
        return !float.IsNaN(at.X);
    }

    private Vector2 ToOwn(Canvas canvas, Vector2 at)
    {
        var matrix = Matrix3x2.Identity;
        for (var r = this; r is not null && r.Canvas != canvas; r = r.Parent)
            matrix *= r.Matrix;
        return Matrix3x2.Invert(matrix, out var back) ? Vector2.Transform(at, back) : new(float.NaN);
    }
}
