/*
 * Redraws one mesh from scratch in each late update, once a main camera is found. The update goes
 * through the components that the scenes hold and picks a drawing for each by its type and state.
 * Outlines, frames and circles all break down into single lines, and each line becomes a thin quad
 * on a plane just before the camera. The camera is kept in a field for that last step, so it must
 * be set before anything is drawn.
 */
using Tumbrix.Battle;
using Tumbrix.Minigames;
using Tumbrix.Simulation;

namespace Tumbrix.DevTools;

/// <summary>
/// Draws over a level what can't be seen: the shapes that units touch, a mark over each element that is green while the world knows it,
/// how far units reach, the feelers of a drifting car, and the storeys of the dig game.
/// </summary>
public sealed class Gizmos : Component
{
    /// <summary>Circles around every mob would cover the road.</summary>
    private const int MobsPerSample = 25;

    private const int CircleSides = 16;
    private const float MarkHeight = 3,
        MarkRadius = 0.25f;

    /// <summary>All lines lie so near the camera that nothing hides them; there they are so wide.</summary>
    private const float Depth = 2,
        HalfWidth = 0.002f;

    private readonly Mesh m_Mesh = new();
    private readonly List<Component> m_Things = [];
    private Camera m_Camera = null!;

    protected override void Build(Builder b) => b.Model(out _, m_Mesh, new Material(Content.Get<Material>("materials/film")!) { TwoSided = true });

    protected override void OnDestroy() => m_Mesh.Dispose();

    protected override void OnLateUpdate()
    {
        // Comes before the camera check, so that no lines of an earlier frame stay when there is
        // no main camera.
        m_Mesh.Clear();
        if (Camera.Main is not { } camera)
            return;
        m_Camera = camera;
        m_Things.Clear();
        foreach (var thing in Scenes.All(m_Things))
            switch (thing)
            {
                case GeoTrigger { IsActive: true } trigger:
                    Outline(trigger.Shape, Palette.Of("sun"));
                    break;
                case ElementBridge bridge:
                    Circle(bridge.Position + Vector3.UnitY * MarkHeight, MarkRadius, Palette.Of(bridge.IsRegistered ? "mint" : "red"));
                    break;
                // Normal units are sampled by id: 0, 25 and 50 get circles, 26 gets none. Units of
                // other types get them whatever their id.
                case UnitBridgeBase { IsAliveInWorld: true } unit
                    when unit.Data.Type != UnitType.NORMAL || unit.UnitDataId.EntityId % MobsPerSample == 0:
                    Circle(unit.Position, unit.Data.TriggerCollisionRadius, Rgba.White);
                    Circle(unit.Position, unit.Data.AttackRadius, Palette.Of("pink"));
                    break;
                case VolkronChampionBehaviour { IsDrifting: true } car:
                    foreach (var ray in car.Feelers)
                        Line(ray.From, ray.From + ray.Direction * car.RayCastDistance, Palette.Of("mint"));
                    break;
                case CastleRaidChunk storey:
                    Frame(storey, Palette.Of("mint"));
                    break;
            }
    }

    /// <summary>
    /// Shapes of the simulation are flat: their Y becomes Z here, and they are drawn at height 0.
    /// </summary>
    private static Vector3 OnGround(Vector2 point) => new(point.X, 0, point.Y);

    /// <summary>
    /// A rectangle comes back here side by side as lines; a shape of another kind draws nothing.
    /// </summary>
    private void Outline(GeometryCollision.ICollider shape, Rgba color)
    {
        if (shape is CircleColliderData circle)
            Circle(OnGround(circle.Center), circle.Radius, color);
        else if (shape is LineColliderData line)
            Line(OnGround(line.Point1), OnGround(line.Point2), color);
        else if (shape is RectangleColliderData box)
            foreach (var side in (ReadOnlySpan<LineColliderData>)[box.Side1, box.Side2, box.Side3, box.Side4])
                Outline(side, color);
    }

    private void Frame(CastleRaidChunk storey, Rgba color)
    {
        float half = storey.Width / 2f;
        // The storey's own origin is the middle of its lower edge. The corners go round in order,
        // and the modulo below joins the last to the first.
        ReadOnlySpan<Vector3> corners = [new(-half, 0, 0), new(half, 0, 0), new(half, storey.Height, 0), new(-half, storey.Height, 0)];
        for (int i = 0; i < corners.Length; i++)
            Line(storey.ToWorld(corners[i]), storey.ToWorld(corners[(i + 1) % corners.Length]), color);
    }

    private void Circle(Vector3 centre, float radius, Rgba color)
    {
        // Corner 16 is a full turn and meets corner 0, which closes the ring.
        for (int i = 0; i < CircleSides; i++)
            Line(Corner(i), Corner(i + 1), color);

        Vector3 Corner(int i) => centre + radius * new Vector3(MathF.Cos(MathF.Tau * i / CircleSides), 0, MathF.Sin(MathF.Tau * i / CircleSides));
    }

    private void Line(Vector3 from, Vector3 to, Rgba color)
    {
        // A line with one end too near or behind is left out whole, not cut.
        if (BeforeCamera(from) is not { } a || BeforeCamera(to) is not { } b)
            return;
        // Both ends now lie on one plane across the view, so this points sideways within it, and
        // lines look equally wide however far away their things are.
        var side = Num.Unit(Vector3.Cross(b - a, m_Camera.Forward) / HalfWidth) * HalfWidth;
        int first = m_Mesh.AddCorner(a - side, Vector3.UnitY, colour: color);
        foreach (var corner in (ReadOnlySpan<Vector3>)[a + side, b + side, b - side])
            m_Mesh.AddCorner(corner, Vector3.UnitY, colour: color);
        m_Mesh.AddTriangle(first, first + 1, first + 2);
        m_Mesh.AddTriangle(first, first + 2, first + 3);
    }

    /// <summary>None for a point behind the camera.</summary>
    private Vector3? BeforeCamera(Vector3 point)
    {
        var way = point - m_Camera.Position;
        float depth = Vector3.Dot(way, m_Camera.Forward);
        // Slides the point along its sight line, so it keeps its place on the screen: 10 ahead and
        // 5 aside becomes 2 ahead and 1 aside.
        return depth > Depth ? m_Camera.Position + way * (Depth / depth) : null;
    }
}
