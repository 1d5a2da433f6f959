/*
 * Wraps a collider shape as a trigger that needs no scene. The factories fill a line, rectangle or
 * circle collider by Refresh before they wrap it, so callers get a trigger whose geometry is set.
 * SetActive is the way to switch it afterwards.
 */
using Tumbrix.Simulation;

namespace Tumbrix.Bench.Crowd;

/// <summary>A shape in the scene, without a scene.</summary>
public sealed class StageTrigger(GeometryCollision.ICollider shape) : IGeoTriggerBridge
{
    public GeometryCollision.ICollider Shape { get; } = shape;
    public bool CanInteractWithAlly { get; init; } = true;
    public bool CanInteractWithEnemy { get; init; } = true;
    public bool IsActive { get; private set; } = true;

    public static StageTrigger Line(Vector2 from, Vector2 to)
    {
        var line = new LineColliderData();
        line.Refresh(from, to);
        return new(line);
    }

    /// <param name="size">Along x and z, before it is turned.</param>
    public static StageTrigger Rectangle(Vector2 middle, Vector2 size, float angle = 0)
    {
        var rectangle = new RectangleColliderData();
        var (sin, cos) = MathF.SinCos(angle);
        // The angle is in radians and turns z towards x. At 0 the two axes are (0, 0, 1) and (1,
        // 0, 0); at a quarter turn they are (1, 0, 0) and (0, 0, -1).
        rectangle.Refresh(middle.ToVector3xz(), new(sin, 0, cos), new(cos, 0, -sin), size);
        return new(rectangle);
    }

    public static StageTrigger Circle(Vector2 middle, float radius)
    {
        var circle = new CircleColliderData();
        circle.Refresh(middle, radius);
        return new(circle);
    }

    public void SetActive(bool active) => IsActive = active;
}
