/*
 * Keeps a rectangle as four joined lines, plus a centre and an enclosing radius for quick
 * rejection. Both Refresh overloads end in the one with four corners, which refills the same line
 * objects. The contact tests in GeometryCollision rely on the sides running head to tail and on
 * right angles.
 */
namespace Tumbrix.Simulation;

/// <summary>A rectangle on the ground, turned as you like.</summary>
public sealed class RectangleColliderData : GeometryCollision.ICollider
{
    public readonly LineColliderData Side1 = new();
    public readonly LineColliderData Side2 = new();
    public readonly LineColliderData Side3 = new();
    public readonly LineColliderData Side4 = new();

    public GeometryCollision.ColliderType ColliderType => GeometryCollision.ColliderType.Rectangle;
    public Vector2 Center { get; private set; }

    /// <summary>The radius of the circle that holds the rectangle.</summary>
    public float ContainerSphereRadius { get; private set; }

    /// <summary>The corners in order around the rectangle.</summary>
    public void Refresh(Vector2 point1, Vector2 point2, Vector2 point3, Vector2 point4)
    {
        Side1.Refresh(point1, point2);
        Side2.Refresh(point2, point3);
        Side3.Refresh(point3, point4);
        Side4.Refresh(point4, point1);
        // The middle of a diagonal; the radius below is half that diagonal.
        Center = point3 + (point1 - point3) * 0.5f;
        ContainerSphereRadius = Vector2.Distance(point1, Center);
    }

    /// <param name="size">Across (along <paramref name="right"/>) and lengthwise (along <paramref name="forward"/>).</param>
    public void Refresh(Vector3 position, Vector3 forward, Vector3 right, Vector2 size)
    {
        // The directions should be perpendicular and of length 1 on the ground, or the size is
        // off. Position (10,0,5), right (1,0,0), forward (0,0,1) and size (4,2) give the corners
        // (12,6), (12,4), (8,4) and (8,6).
        Vector2 p = position.xz(),
            r = right.xz() * size.X / 2,
            f = forward.xz() * size.Y / 2;
        Refresh(p + r + f, p + r - f, p - r - f, p - r + f);
    }

    public void Copy(RectangleColliderData other)
    {
        Side1.Copy(other.Side1);
        Side2.Copy(other.Side2);
        Side3.Copy(other.Side3);
        Side4.Copy(other.Side4);
        Center = other.Center;
        ContainerSphereRadius = other.ContainerSphereRadius;
    }

    public bool Collide(Vector2 point, float radius) => GeometryCollision.Collide(point, radius, this);

    public bool Collide(LineColliderData lineCollider) => GeometryCollision.Collide(this, lineCollider);

    /// <summary>
    /// The argument goes first, so a rectangle inside the argument collides with it, but one that
    /// surrounds the argument without touching its sides does not.
    /// </summary>
    public bool Collide(RectangleColliderData rectangleCollider) => GeometryCollision.Collide(rectangleCollider, this);

    public bool Collide(CircleColliderData circleCollider) => GeometryCollision.Collide(circleCollider, this);

    public bool Collide(GeometryCollision.ICollider collider) => GeometryCollision.Dispatch(this, collider);
}
