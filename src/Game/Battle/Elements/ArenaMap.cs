/*
 * Fills a grid of half-metre cells over the arena, 24 columns by 84 rows, starting from the row
 * nearest the cannon. The constructor does all the work: it gathers the shapes that block for
 * good, then spreads from free cell to free cell until none is left. Reaches only looks into the
 * finished grid, so a map describes the chunk as it stood when the map was made.
 */
namespace Tumbrix.Battle;

/// <summary>Where units can get to from the cannon, past all that bars the road for good. For the check of chunks.</summary>
internal sealed class ArenaMap
{
    private const float Cell = 0.5f,
        UnitRadius = 0.25f;
    private const int Columns = (int)(2 * Arena.HalfWidth / Cell),
        Rows = (int)(Arena.Length / Cell);

    private readonly bool[,] m_Reached = new bool[Columns, Rows];
    private readonly List<GroundShape> m_Walls;
    private readonly List<Obstacle> m_Obstacles;

    public ArenaMap(LevelDesignChunk chunk)
    {
        // Shapes driven by a ScalableCollider do not count as walls.
        var stretched = chunk.AllBelow(new List<ScalableCollider>(), inactive: true).ConvertAll(gap => gap.Collider);
        m_Walls = chunk
            .AllBelow(new List<GroundShape>(), inactive: true)
            .FindAll(shape => shape.Solid && !stretched.Contains(shape) && !GivesWay(shape));
        m_Obstacles = chunk
            .AllBelow(new List<Obstacle>(), inactive: true)
            .FindAll(obstacle => obstacle is not AttackableObstacle && !GivesWay(obstacle));
        var next = new Stack<(int X, int Z)>();
        for (int x = 0; x < Columns; x++)
            next.Push((x, 0));
        // An exit is a starting cell whether or not its portal can itself be reached.
        foreach (var portal in chunk.AllBelow(new List<Portal>(), inactive: true))
            if (portal.Exit is not null)
                next.Push(CellOf(portal.Exit.Position));
        while (next.TryPop(out var at))
        {
            // The bounds come first, because they guard the index into the grid; the test for a
            // reached cell is what ends the loop.
            if (at.X < 0 || at.Z < 0 || at.X >= Columns || at.Z >= Rows || m_Reached[at.X, at.Z] || IsBarred(PlaceOf(at.X, at.Z)))
                continue;
            m_Reached[at.X, at.Z] = true;
            next.Push((at.X - 1, at.Z));
            next.Push((at.X + 1, at.Z));
            next.Push((at.X, at.Z - 1));
            next.Push((at.X, at.Z + 1));
        }
    }

    /// <summary>Of a thing that is so wide and as deep.</summary>
    public bool Reaches(Vector3 place, float halfWidth)
    {
        // One cell wider on each side, so that a thing whose own cells are barred still counts
        // when units get beside it.
        var (left, near) = CellOf(place - new Vector3(halfWidth + Cell));
        var (right, far) = CellOf(place + new Vector3(halfWidth + Cell));
        for (int x = Math.Max(left, 0); x <= Math.Min(right, Columns - 1); x++)
        for (int z = Math.Max(near, 0); z <= Math.Min(far, Rows - 1); z++)
            if (m_Reached[x, z])
                return true;
        return false;
    }

    private static bool GivesWay(Thing thing) =>
        thing.Above<Door>() is not null
        || thing.Above<Pushable>() is not null
        || thing.Above<Sweeper>() is not null
        || thing.Above<MoveOnSpline>() is not null
        || thing.Above<PhaseController>() is not null;

    /// <summary>
    /// Floor and not a bare cast, which would turn -0.4 into column 0: a place at X -6.2 must land
    /// in column -1, outside the grid.
    /// </summary>
    private static (int X, int Z) CellOf(Vector3 place) => ((int)MathF.Floor((place.X + Arena.HalfWidth) / Cell), (int)MathF.Floor(place.Z / Cell));

    private static Vector3 PlaceOf(int x, int z) => new((x + 0.5f) * Cell - Arena.HalfWidth, 0, (z + 0.5f) * Cell);

    private bool IsBarred(Vector3 place) =>
        m_Walls.Exists(wall => Covers(wall, wall.Radius, wall.Size, place))
        || m_Obstacles.Exists(obstacle => Covers(obstacle, obstacle.Radius, obstacle.Size, place));

    /// <summary>
    /// Measured in the thing's own axes, so its rotation counts. A positive radius makes it round;
    /// otherwise size.Y is its depth along Z.
    /// </summary>
    private static bool Covers(Thing thing, float radius, Vector2 size, Vector3 place)
    {
        var at = thing.ToLocal(place);
        return radius > 0
            ? new Vector2(at.X, at.Z).Length() <= radius + UnitRadius
            : MathF.Abs(at.X) <= size.X / 2 + UnitRadius && MathF.Abs(at.Z) <= size.Y / 2 + UnitRadius;
    }
}
