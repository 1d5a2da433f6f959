namespace Tumbrix.Engine;

/// <summary>What a ray has met first.</summary>
public readonly record struct Hit(float Distance, Vector3 Point, Node Node);

public static partial class Physics
{
    private static readonly List<Collider> s_Colliders = [];

    /// <summary>Finds the nearest collider. Ground bodies and shapes are never met.</summary>
    /// <param name="layers">A bit for each layer; -1 for all.</param>
    public static bool Ray(Maths.Ray ray, float distance, int layers, out Hit hit)
    {
        hit = default;
        float nearest = distance;
        foreach (var collider in s_Colliders)
        {
            if ((layers & 1 << collider.Node.OwnLayer) == 0 || !collider.Node.IsAlive)
                continue;
            if (!collider.Meets(ray, out float at) || at > nearest)
                continue;
            nearest = at;
            hit = new(at, ray.At(at), collider.Node);
        }
        return hit.Node is not null;
    }

    /// <summary>How far a level ray gets, of this distance, before a solid ground shape at its height. Shapes stand where the last step had them.</summary>
    /// <param name="discs">Whether discs hold it up too, and not only boxes.</param>
    public static float GroundRay(Maths.Ray ray, float distance, int layers, bool discs = true)
    {
        Vector2 from = new(ray.From.X, ray.From.Z),
            way = new(ray.Direction.X, ray.Direction.Z);
        var shapes = Ground.Shapes;
        for (int i = 0; i < shapes.Count; i++)
            if (
                shapes[i] is { Solid: true, To: var outline }
                && (layers & 1 << shapes[i].Node.OwnLayer) != 0
                && (discs || outline.Radius == 0)
                && ray.From.Y >= outline.Low
                && ray.From.Y < outline.High
            )
                distance = MathF.Min(distance, outline.DistanceAlong(from, way));
        return distance;
    }

    /// <summary>What the main camera sees at a window pixel.</summary>
    internal static Node? Under(Vector2 pixels) =>
        s_Colliders.Count > 0 && Camera.Main is { } camera && Ray(camera.Ray(pixels), float.MaxValue, camera.Layers, out var hit) ? hit.Node : null;

    internal static void Add(Collider collider) => s_Colliders.Add(collider);

    internal static void Remove(Collider collider) => s_Colliders.Remove(collider);
}
