namespace Tumbrix.Minigames;

/// <summary>The sand of a level: a grid of cells a metre wide, so that a cut only ever works on a few small outlines.</summary>
public sealed class DiggableSand : Component
{
    /// <summary>Square metres: an island smaller than this falls to dust.</summary>
    private const float SmallestIsland = 0.16f;

    public int ResolutionX = 6;

    /// <summary>Rows above the level's height.</summary>
    public int ExtraYResolution = 10;

    private readonly List<IntPoint[]> m_Pieces = [];
    private readonly List<Poly> m_Island = [],
        m_Unsettled = [];
    private List<Poly>[,] m_PolyGrid = new List<Poly>[0, 0];

    /// <summary>What a cell holds has changed.</summary>
    public event Action<int>? RowChanged;

    /// <summary>An island has fallen to dust here.</summary>
    public event Action<Vector2>? Crumbled;

    public int ResolutionY { get; private set; }

    /// <summary>The lower left corner of the sand's front.</summary>
    public Vector3 Origin { get; private set; }

    public void BuildSand(int height, Vector3 origin)
    {
        ResolutionY = height + ExtraYResolution;
        Origin = new(-ResolutionX / 2f, origin.Y, Position.Z);
        m_PolyGrid = new List<Poly>[ResolutionX, ResolutionY];
        for (int row = 0; row < ResolutionY; row++)
        for (int column = 0; column < ResolutionX; column++)
        {
            long x = column * Poly.Unit,
                y = row * Poly.Unit;
            m_PolyGrid[column, row] = [];
            AddPoly(column, row, [new(x, y), new(x + Poly.Unit, y), new(x + Poly.Unit, y + Poly.Unit), new(x, y + Poly.Unit)]);
        }
    }

    /// <summary>What is left of a cell; nothing outside the grid.</summary>
    public IReadOnlyList<Poly> PolysAt(int column, int row) =>
        (uint)column < ResolutionX && (uint)row < ResolutionY ? m_PolyGrid[column, row] : Array.Empty<Poly>();

    public bool Holds(Vector2 point) =>
        PolysAt((int)MathF.Floor(point.X - Origin.X), (int)MathF.Floor(point.Y - Origin.Y)).Any(poly => Outline.Contains(poly.Points, point));

    public IntPoint ToClipping(Vector2 point) => new((long)((point.X - Origin.X) * Poly.Unit), (long)((point.Y - Origin.Y) * Poly.Unit));

    /// <summary>Gives the square metres that it took. A cutter that lies wholly inside the piece takes nothing: a piece has no holes.</summary>
    public float CutHole(Poly poly, ReadOnlySpan<IntPoint> cutter)
    {
        Outline.Cut(poly.Path, cutter, m_Pieces);
        m_Pieces.RemoveAll(piece => Outline.Area(Array.ConvertAll(piece, p => new Vector2(p.X, p.Y))) <= 0);
        if (m_Pieces is [var only] && only.Length == poly.Path.Length && only.All(poly.Path.Contains))
            return 0;
        float area = poly.Area;
        for (int i = 0; i < m_Pieces.Count; i++)
        {
            if (i == 0)
                poly.SetPath(m_Pieces[0], Origin.AsVector2());
            area -= (i == 0 ? poly : AddPoly(poly.Column, poly.Row, m_Pieces[i])).Area;
        }
        if (m_Pieces.Count == 0)
            Remove(poly);
        m_Unsettled.AddRange(m_PolyGrid[poly.Column, poly.Row]);
        m_Unsettled.AddRange(Neighbours(poly));
        RowChanged?.Invoke(poly.Row);
        return area;
    }

    /// <summary>After the cuts of one stroke: what is too small to be seen must not stand in anybody's way.</summary>
    public void DropCrumbs()
    {
        foreach (var poly in m_Unsettled)
            if (poly.Alive && poly.IsThin && !IsBacked(poly))
                Remove(poly);
        foreach (var poly in m_Unsettled)
        {
            if (!poly.Alive || !FindSmallIsland(poly))
                continue;
            m_Island.ForEach(Remove);
            Crumbled?.Invoke(poly.Middle);
        }
        m_Unsettled.Clear();
    }

    /// <summary>A thin piece that is only the skin of more sand stays, or the edge would get a notch.</summary>
    private bool IsBacked(Poly poly) => poly.LiesAlongSeams && Neighbours(poly).Any(other => !other.IsThin && poly.Joins(other));

    private bool FindSmallIsland(Poly start)
    {
        m_Island.Clear();
        m_Island.Add(start);
        float area = 0;
        for (int i = 0; i < m_Island.Count; i++)
        {
            area += m_Island[i].Area;
            if (area >= SmallestIsland)
                return false;
            foreach (var other in Neighbours(m_Island[i]))
                if (!m_Island.Contains(other) && m_Island[i].Joins(other))
                    m_Island.Add(other);
        }
        return true;
    }

    private Poly[] Neighbours(Poly poly) =>
        [
            .. PolysAt(poly.Column - 1, poly.Row),
            .. PolysAt(poly.Column + 1, poly.Row),
            .. PolysAt(poly.Column, poly.Row - 1),
            .. PolysAt(poly.Column, poly.Row + 1),
        ];

    private Poly AddPoly(int column, int row, IntPoint[] path)
    {
        var made = Create<Poly>(this, poly =>
        {
            poly.Column = column;
            poly.Row = row;
            poly.Position = Origin + new Vector3(column + 0.5f, row + 0.5f, 0);
            poly.SetPath(path, Origin.AsVector2());
        });
        m_PolyGrid[column, row].Add(made);
        return made;
    }

    private void Remove(Poly poly)
    {
        m_PolyGrid[poly.Column, poly.Row].Remove(poly);
        poly.DestroyNow();
        RowChanged?.Invoke(poly.Row);
    }
}
