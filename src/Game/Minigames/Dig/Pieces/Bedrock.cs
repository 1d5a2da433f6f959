/*
 * Turns a polygon into a block of rock, with a mesh to see and a collider to bump into, both from
 * one rounded outline. Corners must be filled before Build runs, as the shape is made only there.
 * The mesh belongs to this component and is disposed with it.
 */
namespace Tumbrix.Minigames;

/// <summary>Rock that no finger digs. Units only ever rise, so its underside must slope: then they slide off it.</summary>
public sealed class Bedrock : Component, ICheckedContent
{
    private const float Rounding = 0.4f,
        Bevel = 0.24f,
        Front = -0.5f;
    private const int CornerSteps = 4;

    /// <summary>Convex and counter-clockwise; its corners are rounded.</summary>
    public List<Vector2> Corners = [];

    private readonly Mesh m_Mesh = new();

    public IEnumerable<string> Validate()
    {
        // A positive area means counter-clockwise. Convexity isn't tested here, but the front face
        // in Build relies on it.
        if (Corners.Count < 3 || Outline.Area([.. Corners]) <= 0)
            yield return "needs three or more Corners, counter-clockwise";
    }

    protected override void Build(Builder b)
    {
        if (Corners.Count < 3)
            return;
        var outline = Rounded();
        for (int i = 0; i < outline.Length; i++)
        {
            // The direction from the previous point to the next, turned clockwise, points out of
            // the rock: along a bottom edge (1, 0) becomes (0, -1).
            var along = Num.Unit(outline[(i + 1) % outline.Length] - outline[(i + outline.Length - 1) % outline.Length]);
            var outwards = new Vector2(along.Y, -along.X);
            // Three corners for each point, at 3i, 3i + 1 and 3i + 2: the inset front, the outer
            // edge behind the bevel, and the back.
            m_Mesh.AddCorner(new(outline[i] - Bevel * outwards, Front), -Vector3.UnitZ);
            m_Mesh.AddCorner(new(outline[i], Front + Bevel), new(outwards, 0));
            m_Mesh.AddCorner(new(outline[i], SandView.Depth), new(outwards, 0));
        }
        for (int i = 0; i < outline.Length; i++)
        {
            int here = 3 * i,
                next = 3 * ((i + 1) % outline.Length);
            // A fan around corner 0 closes the front. Its first and last triangles have no area.
            m_Mesh.AddTriangle(0, next, here);
            // Ring 0 is the bevel, ring 1 the side wall.
            for (int ring = 0; ring < 2; ring++)
            {
                m_Mesh.AddTriangle(here + ring, next + ring, next + ring + 1);
                m_Mesh.AddTriangle(here + ring, next + ring + 1, here + ring + 1);
            }
        }
        b.With<Collider2D>(collider => collider.SetOutline(outline)).Model(m_Mesh, DigGround.Rock);
    }

    protected override void OnDestroy() => m_Mesh.Dispose();

    private Vector2[] Rounded()
    {
        var outline = new List<Vector2>();
        for (int i = 0; i < Corners.Count; i++)
        {
            Vector2 corner = Corners[i],
                before = Num.Towards(corner, Corners[(i + Corners.Count - 1) % Corners.Count], Rounding),
                after = Num.Towards(corner, Corners[(i + 1) % Corners.Count], Rounding);
            // A quadratic curve in five points. For a corner at (0, 0) between (0, 0.4) and (0.4,
            // 0), the middle one is (0.1, 0.1). The float step keeps the division from being a
            // whole-number one.
            for (float step = 0; step <= CornerSteps; step++)
                outline.Add(Num.Lerp(Num.Lerp(before, corner, step / CornerSteps), Num.Lerp(corner, after, step / CornerSteps), step / CornerSteps));
        }
        return [.. outline];
    }
}
