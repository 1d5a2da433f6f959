/*
 * Answers contact questions with one overload for each pair of shapes, built mainly on two tests:
 * disc against line and line against line. A rectangle is tested side by side. When only ICollider
 * is known, a shape calls Dispatch, which reads the other's kind and calls the shape's typed
 * overload, and that one returns here. Passes serves a disc that moves between two points. No
 * state is kept between calls, but the tests read values that the shapes derive in Refresh, so a
 * shape must be refreshed first.
 */
namespace Tumbrix.Simulation;

/// <summary>
/// Who touches whom on the ground. A 2D point (x, y) is the world's x and z.
/// The order of the additions is part of the result: contacts at the very edge depend on it.
/// </summary>
public static class GeometryCollision
{
    private const float PointRadius = 0.01f;

    public enum ColliderType
    {
        Line,
        Rectangle,
        Circle,
    }

    public interface ICollider
    {
        ColliderType ColliderType { get; }
        Vector2 Center { get; }

        /// <summary>Does the disc touch the shape?</summary>
        bool Collide(Vector2 point, float radius);

        bool Collide(LineColliderData lineCollider);

        bool Collide(RectangleColliderData rectangleCollider);

        bool Collide(CircleColliderData circleCollider);

        bool Collide(ICollider collider);
    }

    /// <summary>
    /// Discs that only touch do not collide: radii 1 and 2 at distance 3 compare 9 &gt; 9.
    /// </summary>
    public static bool Collide(Vector2 point, float radius, Vector2 point2, float radius2) => WithinStrictly(radius + radius2, point, point2);

    public static bool Collide(Vector2 point, float radius, CircleColliderData circleCollider) =>
        Collide(point, radius, circleCollider.Center, circleCollider.Radius);

    public static float SqrDistanceToLine(Vector2 point, LineColliderData lineCollider)
    {
        // A line whose ends coincide is treated as a point; without this the division below would
        // be 0 / 0.
        if (lineCollider.SqrLength == 0)
            return SqrDistance(point, lineCollider.Point1);
        // t is the share of the way from Point1 to the nearest spot, held between the ends. For
        // the line (0,0)-(4,0) and the point (5,3) it is 20 / 16, cut to 1, so the spot is (4,0)
        // and the result 1 + 9 = 10.
        float t = Math.Clamp(Dot(point - lineCollider.Point1, lineCollider.Delta) / lineCollider.SqrLength, 0, 1);
        return SqrDistance(point, lineCollider.Point1 + lineCollider.Delta * t);
    }

    /// <summary>
    /// The circle around the line rules out distant discs before the costlier projection. It is
    /// strict while the second test is not: with radius 1 and the line (0,0)-(4,0), a disc at (2,1)
    /// touches, but one at (5,0) does not, as 9 &gt; 9 fails.
    /// </summary>
    public static bool Collide(Vector2 point, float radius, LineColliderData lineCollider) =>
        WithinStrictly(lineCollider.Length * 0.5f + radius, lineCollider.Center, point) && SqrDistanceToLine(point, lineCollider) <= radius * radius;

    public static bool Collide(Vector2 point, float radius, RectangleColliderData r)
    {
        if (!Collide(point, radius, r.Center, r.ContainerSphereRadius))
            return false;
        // The sides catch a disc that reaches the edge from within or without. Only a disc wholly
        // inside is left for the last step.
        if (Collide(point, radius, r.Side1) || Collide(point, radius, r.Side2) || Collide(point, radius, r.Side3) || Collide(point, radius, r.Side4))
            return true;
        // The sides run head to tail, so a point beyond the start of all four, each in its own
        // direction, is inside. This holds for either turning sense, but needs right angles.
        return IsPast(r.Side1, point) && IsPast(r.Side2, point) && IsPast(r.Side3, point) && IsPast(r.Side4, point);
    }

    public static bool Collide(CircleColliderData circleCollider, LineColliderData lineCollider) =>
        Collide(circleCollider.Center, circleCollider.Radius, lineCollider);

    public static bool Collide(CircleColliderData circleColliderL, CircleColliderData circleColliderR) =>
        Collide(circleColliderL.Center, circleColliderL.Radius, circleColliderR);

    public static bool Collide(CircleColliderData circleCollider, RectangleColliderData rectangleCollider) =>
        Collide(circleCollider.Center, circleCollider.Radius, rectangleCollider);

    public static bool Collide(RectangleColliderData rectangleCollider, CircleColliderData triggerCircle) =>
        Collide(triggerCircle, rectangleCollider);

    public static bool Collide(LineColliderData l1, LineColliderData l2)
    {
        // The lines are p + t * r and q + u * s, and a leads from one start to the other. For
        // (0,0)-(4,0) and (1,-1)-(1,3), b is 4 and d is 16, so t and u are both 0.25 and they meet
        // at (1,0).
        Vector2 p = l1.Point1,
            r = l1.Point2 - p,
            q = l2.Point1,
            s = l2.Point2 - q,
            a = q - p;
        float b = r.Y * a.X - r.X * a.Y;
        if (b == 0)
        {
            // The second begins on the first's line: between the first's ends they meet.
            return a.X < 0 != q.X - l1.Point2.X < 0 || a.Y < 0 != q.Y - l1.Point2.Y < 0;
        }
        float d = r.X * s.Y - r.Y * s.X;
        // Parallel lines that are not on one another never meet; leaving here also keeps the
        // division below from a zero.
        if (d == 0)
            return false;
        float inverse = 1 / d;
        float t = (a.X * s.Y - a.Y * s.X) * inverse,
            u = b * inverse;
        // Both shares must lie within their own segment; the ends count.
        return t >= 0 && t <= 1 && u >= 0 && u <= 1;
    }

    /// <summary>
    /// A line wholly inside crosses no side, so its ends are then tested as tiny discs.
    /// </summary>
    public static bool Collide(RectangleColliderData rectangleCollider, LineColliderData triggerLine) =>
        Collide(rectangleCollider.Side1, triggerLine)
        || Collide(rectangleCollider.Side2, triggerLine)
        || Collide(rectangleCollider.Side3, triggerLine)
        || Collide(rectangleCollider.Side4, triggerLine)
        || Collide(triggerLine.Point1, PointRadius, rectangleCollider)
        || Collide(triggerLine.Point2, PointRadius, rectangleCollider);

    /// <summary>Not symmetric: the first notices another inside it, but not one around it.</summary>
    public static bool Collide(RectangleColliderData rectangleCollider, RectangleColliderData triggerRectangle) =>
        Collide(rectangleCollider, triggerRectangle.Side1)
        || Collide(rectangleCollider, triggerRectangle.Side2)
        || Collide(rectangleCollider, triggerRectangle.Side3)
        || Collide(rectangleCollider, triggerRectangle.Side4);

    /// <summary>Did a disc on a straight way go through the line, or through a side of the rectangle, or brush one of their ends?</summary>
    public static bool Passes(Vector2 from, Vector2 to, float radius, ICollider shape) =>
        shape switch
        {
            LineColliderData line => Crosses(from, to, line) || Brushes(from, to, radius, line.Point1) || Brushes(from, to, radius, line.Point2),
            RectangleColliderData r => Passes(from, to, radius, r.Side1)
                || Passes(from, to, radius, r.Side2)
                || Passes(from, to, radius, r.Side3)
                || Passes(from, to, radius, r.Side4),
            _ => false,
        };

    /// <summary>
    /// The way must start and end strictly on opposite sides of the line, so one that stops on the
    /// line has not crossed yet. The line's own ends may lie on the way, hence the &lt;= 0.
    /// </summary>
    private static bool Crosses(Vector2 from, Vector2 to, LineColliderData line) =>
        Cross(line.Delta, from - line.Point1) * Cross(line.Delta, to - line.Point1) < 0
        && Cross(to - from, line.Point1 - from) * Cross(to - from, line.Point2 - from) <= 0;

    /// <summary>
    /// Compares squares to do without a root: length is the squared length of the way, and aside is
    /// the distance from it times its plain length. From (0,0) to (4,0) with radius 1, the point
    /// (2,1) gives 16 &lt;= 16 and is brushed. Points level with or beyond either end of the way
    /// don't count, and a way of no length brushes nothing.
    /// </summary>
    private static bool Brushes(Vector2 from, Vector2 to, float radius, Vector2 point)
    {
        var way = to - from;
        float along = Dot(point - from, way),
            length = Dot(way, way),
            aside = Cross(way, point - from);
        return along > 0 && along < length && aside * aside <= radius * radius * length;
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>
    /// The shape stays the receiver, because the order matters between two rectangles. A new kind
    /// of collider needs a case here, in CopyOf and in Copy; null throws as well.
    /// </summary>
    internal static bool Dispatch(ICollider shape, ICollider other) =>
        other switch
        {
            LineColliderData line => shape.Collide(line),
            RectangleColliderData rectangle => shape.Collide(rectangle),
            CircleColliderData circle => shape.Collide(circle),
            _ => throw new ArgumentOutOfRangeException(nameof(other), other, "No known shape"),
        };

    /// <summary>
    /// The copy has its own storage, sides included, so refreshing one shape leaves the other as it
    /// was.
    /// </summary>
    internal static ICollider CopyOf(ICollider shape)
    {
        ICollider copy = shape switch
        {
            LineColliderData => new LineColliderData(),
            RectangleColliderData => new RectangleColliderData(),
            CircleColliderData => new CircleColliderData(),
            _ => throw new ArgumentOutOfRangeException(nameof(shape), shape, "No known shape"),
        };
        Copy(shape, copy);
        return copy;
    }

    /// <summary>Both are of the same kind.</summary>
    internal static void Copy(ICollider from, ICollider to)
    {
        // A target of another kind fails at the cast with an InvalidCastException.
        if (from is LineColliderData line)
            ((LineColliderData)to).Copy(line);
        else if (from is RectangleColliderData rectangle)
            ((RectangleColliderData)to).Copy(rectangle);
        else
            ((CircleColliderData)to).Copy((CircleColliderData)from);
    }

    private static bool IsPast(LineColliderData side, Vector2 point) => Dot(point - side.Point1, side.Delta) > 0;

    private static bool WithinStrictly(double reach, Vector2 a, Vector2 b) => reach * reach > SqrDistance(a, b);

    private static float Dot(Vector2 a, Vector2 b) => a.X * b.X + a.Y * b.Y;

    private static float SqrDistance(Vector2 a, Vector2 b)
    {
        float x = a.X - b.X,
            y = a.Y - b.Y;
        return x * x + y * y;
    }
}
