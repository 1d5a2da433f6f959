/*
 * Tests a ray against a box, a ball or a triangle mesh. Meets takes the ray into the node's own
 * space and hands it to MeetsMesh if there is a mesh, else to MeetsBall or MeetsBox. All three
 * return the distance as a multiple of the direction they are given.
 */
namespace Tumbrix.Engine;

/// <summary>A box, ball or mesh on a node, for rays and taps only.</summary>
public sealed class Collider : Component
{
    /// <summary>The size of a box, in the node's own space.</summary>
    public Vector3 Size = Vector3.One;

    /// <summary>
    /// In the node's space, for box and ball; a mesh is tested without it.
    /// </summary>
    public Vector3 Centre;

    /// <summary>Above 0: a ball.</summary>
    public float Radius;

    /// <summary>Instead of box and ball.</summary>
    public Mesh? Mesh;

    protected override void OnEnable() => Physics.Add(this);

    protected override void OnDisable() => Physics.Remove(this);

    /// <summary>How far along the ray its surface is met from outside.</summary>
    internal bool Meets(in Maths.Ray ray, out float distance)
    {
        distance = 0;
        // A node scaled to nothing on some axis has no inverse, and is not met.
        if (!Matrix4x4.Invert(Node.WorldMatrix, out var inverse))
            return false;
        // The direction keeps its stretch, so that distances remain those of the world.
        Vector3 from = Vector3.Transform(ray.From, inverse),
            way = Vector3.TransformNormal(ray.Direction, inverse);
        if (Mesh is not null)
            return MeetsMesh(Mesh, from, way, out distance);
        return Radius > 0 ? MeetsBall(from - Centre, way, out distance) : MeetsBox(from - Centre, way, out distance);
    }

    private bool MeetsBox(Vector3 from, Vector3 way, out float distance)
    {
        // The ray is inside from the latest entry, distance, to the earliest exit, last. With half
        // 0.5, a start at -3 and way 1, an axis gives 2.5 and 3.5. A start inside leaves distance
        // at 0, a miss.
        distance = 0;
        float last = float.MaxValue;
        for (int axis = 0; axis < 3; axis++)
        {
            float half = MathF.Abs(Size[axis]) / 2;
            // Too small to divide by: the ray stays between these two sides or outside them.
            if (MathF.Abs(way[axis]) < 1e-9f)
            {
                if (MathF.Abs(from[axis]) > half)
                    return false;
                continue;
            }
            float a = (-half - from[axis]) / way[axis],
                b = (half - from[axis]) / way[axis];
            distance = MathF.Max(distance, MathF.Min(a, b));
            last = MathF.Min(last, MathF.Max(a, b));
        }
        return distance > 0 && distance <= last;
    }

    private bool MeetsBall(Vector3 from, Vector3 way, out float distance)
    {
        float a = way.LengthSquared(),
            b = Vector3.Dot(from, way),
            c = from.LengthSquared() - Radius * Radius,
            root = b * b - a * c;
        // The smaller root of a*t*t + 2*b*t + c = 0. From -3 with way 1 and radius 1, b is -3, c
        // is 8, root is 1 and the distance 2.
        distance = root < 0 ? -1 : (-b - MathF.Sqrt(root)) / a;
        return c > 0 && distance >= 0;
    }

    private static bool MeetsMesh(Mesh mesh, Vector3 from, Vector3 way, out float distance)
    {
        distance = float.MaxValue;
        var corners = mesh.Triangles;
        for (int i = 0; i < corners.Length; i += 3)
        {
            Vector3 a = mesh.PositionOf(corners[i]),
                ab = mesh.PositionOf(corners[i + 1]) - a,
                ac = mesh.PositionOf(corners[i + 2]) - a;
            var side = Vector3.Cross(way, ac);
            // Near 0 the ray runs along the triangle's plane. The sign is not looked at, so both
            // faces are met.
            float area = Vector3.Dot(ab, side);
            if (MathF.Abs(area) < 1e-12f)
                continue;
            var off = from - a;
            float u = Vector3.Dot(off, side) / area;
            if (u is < 0 or > 1)
                continue;
            var other = Vector3.Cross(off, ab);
            float v = Vector3.Dot(way, other) / area,
                at = Vector3.Dot(ac, other) / area;
            if (v >= 0 && u + v <= 1 && at >= 0 && at < distance)
                distance = at;
        }
        return distance < float.MaxValue;
    }
}
