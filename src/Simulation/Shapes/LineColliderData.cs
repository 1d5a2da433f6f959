/*
 * Holds a segment together with the values that the contact tests would otherwise work out on each
 * call. Refresh derives them from the two ends, and GeometryCollision reads them as they are.
 * Whoever writes a single field must keep the rest in step, so moving a line means calling
 * Refresh.
 */
namespace Tumbrix.Simulation;

/// <summary>A segment on the ground.</summary>
public sealed class LineColliderData : GeometryCollision.ICollider
{
    public Vector2 Point1;
    public Vector2 Point2;
    public float Length;
    public float SqrLength;
    public Vector2 Delta;

    public GeometryCollision.ColliderType ColliderType => GeometryCollision.ColliderType.Line;
    public Vector2 Center { get; private set; }

    public void Refresh(Vector2 point1, Vector2 point2)
    {
        Point1 = point1;
        Point2 = point2;
        Delta = point2 - point1;
        // From (0,0) to (3,4) this gives 25, so Length is 5 and Center (1.5, 2). Equal ends give
        // 0, which SqrDistanceToLine checks for.
        SqrLength = Delta.LengthSquared();
        Length = MathF.Sqrt(SqrLength);
        Center = point1 + Delta * 0.5f;
    }

    /// <summary>
    /// Takes over the derived values too, which saves the root.
    /// </summary>
    public void Copy(LineColliderData other)
    {
        Point1 = other.Point1;
        Point2 = other.Point2;
        Length = other.Length;
        SqrLength = other.SqrLength;
        Delta = other.Delta;
        Center = other.Center;
    }

    public bool Collide(Vector2 point, float radius) => GeometryCollision.Collide(point, radius, this);

    public bool Collide(LineColliderData lineCollider) => GeometryCollision.Collide(this, lineCollider);

    public bool Collide(RectangleColliderData rectangleCollider) => GeometryCollision.Collide(rectangleCollider, this);

    public bool Collide(CircleColliderData circleCollider) => GeometryCollision.Collide(circleCollider, this);

    public bool Collide(GeometryCollision.ICollider collider) => GeometryCollision.Dispatch(this, collider);
}
