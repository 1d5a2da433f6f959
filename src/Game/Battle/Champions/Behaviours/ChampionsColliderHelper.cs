using Tumbrix.Simulation;

namespace Tumbrix.Battle;

internal static class ChampionsColliderHelper
{
    /// <summary>Turns with its owner; the offset's y leads ahead of him.</summary>
    public static void UpdateCollider(RectangleColliderData rectCollider, Thing transform, Vector2 offset, Vector2 size)
    {
        Vector3 forward = transform.Forward,
            right = transform.Right;
        rectCollider.Refresh(transform.Position + right * offset.X + forward * offset.Y, forward, right, size);
    }
}
