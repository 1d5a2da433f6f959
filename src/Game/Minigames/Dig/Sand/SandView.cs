/*
 * Show makes the meshes and the map and listens to the sand; it has to run before the first hollow
 * is reported. From then on two paths keep the picture true. A changed row marks its band as
 * stale, and OnLateUpdate rebuilds the stale bands from the pieces left, once per frame however
 * many cuts there were. HollowLine and HollowBox lower the distances in the map around a new
 * hollow, without looking at the pieces.
 */
namespace Tumbrix.Minigames;

/// <summary>Shows the sand, a mesh for every few rows. It keeps a map of how far each place is from a hollow, with which the shaders round the edges.</summary>
public sealed class SandView : Component
{
    /// <summary>From the sand's front to the back of its hollows.</summary>
    public const float Depth = 1;

    private const int RowsInBand = 2;
    private const int MapPixelsInMetre = 8;

    /// <summary>Metres on both sides of an edge that the map tells apart; sand.glsl and cave.glsl reckon with it.</summary>
    private const float MapReach = 1;

    private static readonly ShaderValue s_Hollows = new("_Hollows"),
        s_MapArea = new("_MapArea");

    public float DistanceBetweenBushes = 0.25f;

    /// <summary>The share of the places on a hollow's floor where a tuft grows.</summary>
    public float BushChance = 0.3f;

    /// <summary>
    /// A set, so that a band touched by several cuts is rebuilt once.
    /// </summary>
    private readonly HashSet<int> m_StaleBands = [];
    private DiggableSand m_Sand = null!;
    private Mesh[] m_Bands = [];
    private Texture? m_Map;
    private float[,] m_Distances = new float[0, 0];
    private Vector2 m_MapCorner;

    public void Show(DiggableSand sand)
    {
        m_Sand = sand;
        sand.RowChanged += row => m_StaleBands.Add(row / RowsInBand);
        // Rounded up, so that 13 rows get 7 bands and the last one is half empty.
        m_Bands = new Mesh[(sand.ResolutionY + RowsInBand - 1) / RowsInBand];
        for (int band = 0; band < m_Bands.Length; band++)
        {
            m_Bands[band] = new();
            Create<Model>(this).Show(m_Bands[band], DigGround.Sand);
            m_StaleBands.Add(band);
        }

        // The map reaches beyond the sand by MapReach on all sides: 6 columns make 8 metres, or 64
        // pixels.
        var size = new Vector2(sand.ResolutionX, sand.ResolutionY) + new Vector2(2 * MapReach);
        m_MapCorner = sand.Origin.AsVector2() - new Vector2(MapReach);
        m_Map = new((int)size.X * MapPixelsInMetre, (int)size.Y * MapPixelsInMetre);
        m_Distances = new float[m_Map.Width, m_Map.Height];
        // Starts as if no hollow were near; MapReach is the largest distance that the map holds.
        for (int y = 0; y < m_Map.Height; y++)
        for (int x = 0; x < m_Map.Width; x++)
            SetDistance(x, y, MapReach);
        // The corner and one over the size: a place less the corner, times the latter, runs from 0
        // to 1 across the map.
        foreach (var material in new[] { DigGround.Sand, DigGround.Cave })
            material.Set(s_Hollows, m_Map).Set(s_MapArea, new Vector4(m_MapCorner, 1 / size.X, 1 / size.Y));
    }

    /// <summary>
    /// Negative inside the hollow: with a radius of 0.6 it is -0.6 on the line itself and 0.4 a
    /// metre away from it.
    /// </summary>
    public void HollowLine(Vector2 from, Vector2 to, float radius) =>
        Hollow(Vector2.Min(from, to), Vector2.Max(from, to), radius, p => Vector2.Distance(p, Outline.Nearest(from, to, p)) - radius);

    /// <summary>
    /// Half the diagonal reaches the corners at any angle, so the box need not be turned to find
    /// the pixels.
    /// </summary>
    public void HollowBox(Vector2 centre, Vector2 size, float angle) => Hollow(centre, centre, size.Length() / 2, p =>
        {
            var beyond = Vector2.Abs(Vector2.Transform(p - centre, Matrix3x2.CreateRotation(float.DegreesToRadians(-angle)))) - size / 2;
            // The first term counts outside the box, the second inside. For a size of (2, 1), a
            // place 1.5 to the right and 0.2 up gives 0.5, and the centre gives -0.5.
            return Vector2.Max(beyond, default).Length() + MathF.Min(MathF.Max(beyond.X, beyond.Y), 0);
        });

    protected override void OnLateUpdate()
    {
        foreach (int band in m_StaleBands)
        {
            m_Bands[band].Clear();
            // In a half empty last band the row past the top is harmless, as PolysAt gives nothing
            // there.
            for (int row = band * RowsInBand; row < (band + 1) * RowsInBand; row++)
            for (int column = 0; column < m_Sand.ResolutionX; column++)
                foreach (var poly in m_Sand.PolysAt(column, row))
                    AddPoly(m_Bands[band], poly);
        }
        m_StaleBands.Clear();
    }

    protected override void OnDestroy()
    {
        // The meshes and the map are made in Show and belong to this component, which has to
        // release them.
        foreach (var band in m_Bands)
            band.Dispose();
        m_Map?.Dispose();
    }

    private void Hollow(Vector2 low, Vector2 high, float around, Func<Vector2, float> distanceTo)
    {
        // Pixels farther out than this would get MapReach or more, which can't lower what they
        // hold.
        low = (low - m_MapCorner - new Vector2(around + MapReach)) * MapPixelsInMetre;
        high = (high - m_MapCorner + new Vector2(around + MapReach)) * MapPixelsInMetre;
        for (int y = Math.Max((int)low.Y, 0); y < high.Y && y < m_Distances.GetLength(1); y++)
        for (int x = Math.Max((int)low.X, 0); x < high.X && x < m_Distances.GetLength(0); x++)
        {
            float distance = distanceTo(m_MapCorner + new Vector2(x + 0.5f, y + 0.5f) / MapPixelsInMetre);
            // The nearest hollow wins, so overlapping hollows merge and the order of the cuts
            // doesn't matter.
            if (distance < m_Distances[x, y])
                SetDistance(x, y, distance);
        }
    }

    private void SetDistance(int x, int y, float distance)
    {
        m_Distances[x, y] = distance;
        // Packs the distance into a colour channel with the edge at 0.5: 0.4 metres into the sand
        // gives 0.7, and 0.6 into the hollow gives 0.2.
        m_Map!.SetPixels(x, y, 1, 1, [new Rgba(0.5f + distance / (2 * MapReach), 0, 0)]);
    }

    private void AddPoly(Mesh mesh, Poly poly)
    {
        var points = poly.Points;
        float front = m_Sand.Origin.Z;
        // The pieces of a band share one mesh, so their triangles count from here.
        int first = mesh.VertexCount;
        foreach (var point in points)
            mesh.AddCorner(new(point, front), -Vector3.UnitZ);
        for (int i = 0; i < poly.Triangles.Count; i += 3)
            mesh.AddTriangle(first + poly.Triangles[i + 2], first + poly.Triangles[i + 1], first + poly.Triangles[i]);

        for (int i = 0; i < points.Length; i++)
        {
            // A wall here would stand inside the sand, between two cells.
            if (poly.IsSeam(i))
                continue;
            Vector2 a = points[i],
                b = points[(i + 1) % points.Length];
            // The edge turned clockwise by a right angle, which points out of a counter-clockwise
            // outline: from (1, 1) to (0, 1) gives straight up.
            var outwards = new Vector3(Num.Unit(new Vector2(b.Y - a.Y, a.X - b.X)), 0);
            mesh.AddQuad(new(a, front), new(b, front), new(b, front + Depth), new(a, front + Depth), outwards);
            // Only floors up to about 37 degrees steep. Such an edge runs from right to left,
            // hence b before a.
            if (outwards.Y > 0.8f)
                AddBushes(mesh, b, a, poly.Row);
        }
    }

    /// <summary>Where tufts grow depends on the place alone, so that they stay where they are when their cell is cut again.</summary>
    private void AddBushes(Mesh mesh, Vector2 left, Vector2 right, int row)
    {
        // Multiples of the distance from the left end on, without the right end, so that two edges
        // that meet don't both grow the same tuft. From 0.6 to 1.1 in steps of 0.25 these are 0.75
        // and 1.
        for (int place = (int)MathF.Ceiling(left.X / DistanceBetweenBushes); place * DistanceBetweenBushes < right.X; place++)
        {
            float luck = Num.Repeat(MathF.Sin(place * 12.9898f + row * 78.233f) * 437.585f, 1);
            if (luck >= BushChance)
                continue;
            var foot = Num.Lerp(left, right, Num.Fraction(left.X, right.X, place * DistanceBetweenBushes)) - new Vector2(0, 0.07f);
            for (int blade = -1; blade <= 1; blade++)
            {
                // The same luck that let the tuft grow sets its height: 0.2 adds 0.08 to all three
                // blades.
                float height = (blade == 0 ? 0.34f : 0.27f) + 0.4f * luck,
                    shade = blade == 0 ? 0.8f : 1;
                // A blade is a diamond from root to tip, widest at 0.55 of its height; the outer
                // two lean to their own sides.
                Vector3 root = new(foot.X + 0.03f * blade, foot.Y, m_Sand.Origin.Z - 0.03f + 0.01f * blade),
                    up = new Vector3(0.55f * blade, 1, 0) * height,
                    aside = new(0.06f, -0.03f * blade, 0);
                // A corner without alpha is grass to the shader.
                mesh.AddQuad(root, root + 0.55f * up + aside, root + up, root + 0.55f * up - aside, -Vector3.UnitZ, new(shade, shade, shade, 0));
            }
        }
    }
}
