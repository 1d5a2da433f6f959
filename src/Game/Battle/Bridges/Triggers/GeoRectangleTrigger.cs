/*
 * Keeps a rectangle collider in step with its node: Follow computes the corners from the node's
 * axes and the two sizes, and refreshes the collider only if a compared corner moved.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

public sealed class GeoRectangleTrigger : GeoTrigger
{
    /// <summary>Along the node's forward axis.</summary>
    public float Width = 1;

    /// <summary>Along its right axis.</summary>
    public float Height = 1;

    private readonly RectangleColliderData m_Data = new();

    protected override GeometryCollision.ICollider Data => m_Data;

    protected override bool Follow(Vector2 position, Vector2 forward, Vector2 right)
    {
        // At the origin with forward (0, 1), right (1, 0), Width 4 and Height 2, the corners are
        // (1, 2), (-1, 2), (-1, -2) and (1, -2).
        var f = forward * (Width / 2);
        var r = right * (Height / 2);
        Vector2 p1 = position + f + r,
            p2 = position + f - r,
            p3 = position - f - r;
        // Three corners settle the fourth.
        if (
            Vector2.DistanceSquared(p1, m_Data.Side1.Point1) < SqrMoved
            && Vector2.DistanceSquared(p2, m_Data.Side2.Point1) < SqrMoved
            && Vector2.DistanceSquared(p3, m_Data.Side3.Point1) < SqrMoved
        )
            return false;
        // The corners go round the outline in order; the comparison above relies on p1 to p3
        // starting sides 1 to 3.
        m_Data.Refresh(p1, p2, p3, position - f + r);
        return true;
    }
}
