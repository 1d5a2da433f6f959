/*
 * Keeps a line collider in step with its node: Follow turns both end points from the node's frame
 * into ground coordinates and refreshes the collider only if one of them moved.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Battle;

public sealed class GeoLineTrigger : GeoTrigger
{
    /// <summary>In the node's frame: x to its right, y forward.</summary>
    public Vector2 Point1 = new(-1, -1),
        Point2 = new(1, 1);

    private readonly LineColliderData m_Data = new();

    protected override GeometryCollision.ICollider Data => m_Data;

    protected override bool Follow(Vector2 position, Vector2 forward, Vector2 right)
    {
        // A node at (10, 5) with forward (0, 1) and right (1, 0) puts the default ends at (9, 4)
        // and (11, 6).
        var p1 = position + forward * Point1.Y + right * Point1.X;
        var p2 = position + forward * Point2.Y + right * Point2.X;
        if (Vector2.DistanceSquared(p1, m_Data.Point1) < SqrMoved && Vector2.DistanceSquared(p2, m_Data.Point2) < SqrMoved)
            return false;
        m_Data.Refresh(p1, p2);
        return true;
    }
}
