namespace Tumbrix.Minigames;

/// <summary>A piece of sand within one cell of the grid: a square at first, then whatever the cuts have left of it.</summary>
public sealed class Poly : Component
{
    /// <summary>Clipping units in a metre, and so in a cell.</summary>
    public const int Unit = 100;

    private const float Thinnest = 0.04f;

    public int Column,
        Row;

    private Collider2D m_Collider = null!;

    /// <summary>Counter-clockwise, from the sand's origin.</summary>
    public IntPoint[] Path { get; private set; } = [];

    /// <summary>The same corners in the world.</summary>
    public Vector2[] Points { get; private set; } = [];
    public List<int> Triangles { get; } = [];

    /// <summary>Square metres.</summary>
    public float Area { get; private set; }

    public Vector2 Middle => Points.Aggregate(Vector2.Add) / Points.Length;

    /// <summary>So thin that, standing alone, nobody would see why his units stop there.</summary>
    public bool IsThin => Area < Thinnest * (LengthOf(seams: true) + LengthOf(seams: false)) / 2;

    /// <summary>It lies along the border of its cell, where a neighbour may back it.</summary>
    public bool LiesAlongSeams => LengthOf(seams: true) > 0.8f * LengthOf(seams: false);

    public void SetPath(IntPoint[] path, Vector2 origin)
    {
        Path = path;
        Points = Array.ConvertAll(path, p => origin + new Vector2(p.X, p.Y) / Unit);
        Area = Outline.Area(Points);
        Outline.Triangulate(Points, Triangles);
        m_Collider.SetOutline(Array.ConvertAll(Points, p => p - Position.AsVector2()));
    }

    /// <summary>Whether the edge from this corner to the next lies on the border of the cell, where the sand goes on in a neighbour.</summary>
    public bool IsSeam(int corner)
    {
        var (a, b) = Edge(corner);
        return a.X == b.X && a.X % Unit == 0 || a.Y == b.Y && a.Y % Unit == 0;
    }

    /// <summary>Whether the two share a stretch of a seam.</summary>
    public bool Joins(Poly other)
    {
        for (int i = 0; i < Path.Length; i++)
        for (int k = 0; k < other.Path.Length && IsSeam(i); k++)
        {
            var (a, b) = Edge(i);
            var (c, d) = other.Edge(k);
            if (a.X == b.X ? c.X == a.X && d.X == a.X && Overlap(a.Y, b.Y, c.Y, d.Y) : c.Y == a.Y && d.Y == a.Y && Overlap(a.X, b.X, c.X, d.X))
                return true;
        }
        return false;

        static bool Overlap(long a, long b, long c, long d) => Math.Min(Math.Max(a, b), Math.Max(c, d)) > Math.Max(Math.Min(a, b), Math.Min(c, d));
    }

    protected override void Build(Builder b) => b.Layer(LayerNumber.Grass).With(out m_Collider);

    private float LengthOf(bool seams)
    {
        float length = 0;
        for (int i = 0; i < Points.Length; i++)
            if (IsSeam(i) == seams)
                length += Vector2.Distance(Points[i], Points[(i + 1) % Points.Length]);
        return length;
    }

    private (IntPoint From, IntPoint To) Edge(int corner) => (Path[corner], Path[(corner + 1) % Path.Length]);
}
