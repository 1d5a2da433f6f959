/*
 * Keeps a disc's centre and radius, which Refresh sets together, and leaves the contact tests to
 * GeometryCollision. No value is derived from them, so a new Radius takes effect at the next test.
 */
namespace Tumbrix.Simulation;

/// <summary>A disc on the ground.</summary>
public sealed class CircleColliderData : GeometryCollision.ICollider
{
    public float Radius;

    public GeometryCollision.ColliderType ColliderType => GeometryCollision.ColliderType.Circle;
    public Vector2 Center { get; private set; }

    public void Refresh(Vector2 center, float radius)
    {
        Center = center;
        Radius = radius;
    }

    public void Copy(CircleColliderData other) => Refresh(other.Center, other.Radius);

    public bool Collide(Vector2 point, float radius) => GeometryCollision.Collide(point, radius, this);

    public bool Collide(LineColliderData lineCollider) => GeometryCollision.Collide(this, lineCollider);

    public bool Collide(RectangleColliderData rectangleCollider) => GeometryCollision.Collide(this, rectangleCollider);

    public bool Collide(CircleColliderData circleCollider) => GeometryCollision.Collide(this, circleCollider);

    /// <summary>
    /// Here the other's kind is known only at run time; Dispatch finds it and calls back the typed
    /// overload.
    /// </summary>
    public bool Collide(GeometryCollision.ICollider collider) => GeometryCollision.Dispatch(this, collider);
}
