using Tumbrix.Simulation;

namespace Tumbrix.Battle;

public sealed class GeoCircleTrigger : GeoTrigger
{
    /// <summary>Added to the node's place on the ground; it does not turn with the node.</summary>
    public Vector2 CenterOffset;
    public float Radius;

    private readonly CircleColliderData m_Data = new();

    protected override GeometryCollision.ICollider Data => m_Data;

    protected override bool Follow(Vector2 position, Vector2 forward, Vector2 right)
    {
        var centre = position + CenterOffset;
        if (Vector2.DistanceSquared(centre, m_Data.Center) < SqrMoved && Radius == m_Data.Radius)
            return false;
        m_Data.Refresh(centre, Radius);
        return true;
    }
}
