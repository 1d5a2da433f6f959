/*
 * Turns positions into cells and keeps one doubly linked chain of units for each cell. Arrays
 * indexed by entity hold the links and the cell, arrays indexed by cell hold both ends, and Append
 * and Unchain must keep the two in step. The grid stores no positions, so a caller hands back the
 * old one to move or remove a unit. Enumerator walks a cell by following the links.
 */
namespace Tumbrix.Simulation;

/// <summary>
/// A grid over the ground that knows which enemy units stand in each cell, in order of arrival.
/// The units of a cell are chained by their indices, so that moving one costs the same in any crowd and makes no garbage.
/// </summary>
public sealed class WorldPartitioner
{
    public const int CellSize = 2;

    private const int None = -1;

    /// <summary>
    /// Whole numbers at or below the lowest corner; cell indexes count from here.
    /// </summary>
    private readonly int m_OriginX,
        m_OriginZ;
    private readonly int[] m_First,
        m_Last;
    /// <summary>
    /// Links hold entity indices, and None ends a chain. m_CellOf is None for a unit outside the
    /// grid, so a unit is in one cell at most.
    /// </summary>
    private int[] m_Next = [],
        m_Previous = [],
        m_CellOf = [];

    public WorldPartitioner(Vector3 minWorldPosition, Vector3 maxWorldPosition)
    {
        m_OriginX = (int)MathF.Floor(minWorldPosition.X);
        m_OriginZ = (int)MathF.Floor(minWorldPosition.Z);
        // From -4.3 to 4.2 the origin is -5 and the end 5, which gives 10 / 2 = 5 cells. Reversed
        // corners give 0 cells instead of a negative array length.
        CellsX = Math.Max(0, ((int)MathF.Ceiling(maxWorldPosition.X) - m_OriginX) / CellSize);
        CellsZ = Math.Max(0, ((int)MathF.Ceiling(maxWorldPosition.Z) - m_OriginZ) / CellSize);
        m_First = new int[CellsX * CellsZ];
        m_Last = new int[CellsX * CellsZ];
        Array.Fill(m_First, None);
        Array.Fill(m_Last, None);
    }

    public int CellsX { get; }
    public int CellsZ { get; }

    public void GetCellIndexes(Vector3 position, out int xCell, out int zCell)
    {
        // With the origin at -5, an X of -1.5 lies 3.5 from it, which floors to 3 and falls in
        // cell 1. The result is not checked against the grid; callers use IsInside.
        xCell = (int)MathF.Floor(position.X - m_OriginX) / CellSize;
        zCell = (int)MathF.Floor(position.Z - m_OriginZ) / CellSize;
    }

    public bool Covers(Vector3 position)
    {
        GetCellIndexes(position, out int x, out int z);
        return IsInside(x, z);
    }

    public bool AddAttackable(int entityId, Vector3 position)
    {
        GetCellIndexes(position, out int x, out int z);
        if (!IsInside(x, z))
        {
            WorldLog.Error($"WorldPartitioner::AddAttackable out of bounds indexes: asked {x} {z}, max {CellsX} {CellsZ}");
            return false;
        }
        // Cells lie column by column: with 5 cells along Z, cell (2, 3) is number 13. The answer
        // is false when the unit is already in some cell.
        return Append(entityId, x * CellsZ + z);
    }

    /// <summary>
    /// The position must lie in the cell that holds the unit, otherwise nothing is removed and the
    /// answer is false.
    /// </summary>
    public bool RemoveAttackable(int entityId, Vector3 position)
    {
        GetCellIndexes(position, out int x, out int z);
        if (!IsInside(x, z))
        {
            WorldLog.Error($"WorldPartitioner::RemoveAttackable out of bounds indexes: asked {x} {z}, max {CellsX} {CellsZ}");
            return false;
        }
        return Unchain(entityId, x * CellsZ + z);
    }

    /// <summary>False when the unit left the grid, or was never in it. Then no cell holds it any more.</summary>
    public bool MoveAttackable(int entityId, Vector3 oldPosition, Vector3 newPosition)
    {
        GetCellIndexes(oldPosition, out int oldX, out int oldZ);
        GetCellIndexes(newPosition, out int x, out int z);
        // Within a cell the unit keeps its place in the order; a change of cell puts it last in
        // the new one.
        if (oldX == x && oldZ == z)
            return true;
        if (IsInside(oldX, oldZ) && Unchain(entityId, oldX * CellsZ + oldZ))
            return AddAttackable(entityId, newPosition);
        WorldLog.Error($"trying to move a non registered attacable {entityId}");
        return false;
    }

    /// <summary>The units in a cell; valid until one of them moves.</summary>
    public Cell GetAttackablesInCell(int x, int z)
    {
        if (IsInside(x, z))
            return new(this, m_First[x * CellsZ + z]);
        WorldLog.Error($"WorldPartitioner::GetAttackablesInCell out of bounds indexes: asked {x} {z}, max {CellsX} {CellsZ}");
        return new(this, None);
    }

    /// <summary>
    /// A negative index becomes a huge unsigned number, so one comparison checks both ends.
    /// </summary>
    internal bool IsInside(int x, int z) => (uint)x < (uint)CellsX && (uint)z < (uint)CellsZ;

    internal bool Contains(int entityId) => (uint)entityId < (uint)m_CellOf.Length && m_CellOf[entityId] != None;

    private bool Append(int entityId, int cell)
    {
        if (entityId >= m_CellOf.Length)
            Grow(entityId + 1);
        if (m_CellOf[entityId] != None)
            return false;
        m_CellOf[entityId] = cell;
        // The old last unit must be read before m_Last is overwritten below.
        m_Previous[entityId] = m_Last[cell];
        m_Next[entityId] = None;
        if (m_Last[cell] == None)
            m_First[cell] = entityId;
        else
            m_Next[m_Last[cell]] = entityId;
        m_Last[cell] = entityId;
        return true;
    }

    private bool Unchain(int entityId, int cell)
    {
        if ((uint)entityId >= (uint)m_CellOf.Length || m_CellOf[entityId] != cell)
            return false;
        m_CellOf[entityId] = None;
        // The unit's own m_Next stays as it was, so an Enumerator that stands on it can still step
        // on until the unit is appended again.
        int previous = m_Previous[entityId],
            next = m_Next[entityId];
        if (previous == None)
            m_First[cell] = next;
        else
            m_Next[previous] = next;
        if (next == None)
            m_Last[cell] = previous;
        else
            m_Previous[next] = previous;
        return true;
    }

    /// <summary>
    /// The first unit makes room for at least 2000; after that index 2000 doubles it to 4000. Only
    /// m_CellOf needs None in the new part, because Append writes both links before they are read.
    /// </summary>
    private void Grow(int length)
    {
        int old = m_CellOf.Length;
        length = Math.Max(length, Math.Max(old * 2, GameController.INITIAL_UNIT_POOL_CAPACITY));
        Array.Resize(ref m_Next, length);
        Array.Resize(ref m_Previous, length);
        Array.Resize(ref m_CellOf, length);
        Array.Fill(m_CellOf, None, old, length - old);
    }

    public readonly struct Cell(WorldPartitioner grid, int first)
    {
        public Enumerator GetEnumerator() => new(grid, first);

        /// <summary>
        /// Copies the indices, so units may be moved while the caller goes through the array.
        /// </summary>
        public int[] ToArray()
        {
            var all = new List<int>();
            foreach (int id in this)
                all.Add(id);
            return [.. all];
        }
    }

    public struct Enumerator(WorldPartitioner grid, int first)
    {
        private bool m_IsUnderWay;

        public int Current { get; private set; } = first;

        /// <summary>Looks for the next one only now, so that a unit that came meanwhile counts.</summary>
        public bool MoveNext()
        {
            // The first call stays on the first unit, or on None in an empty cell. After a false
            // answer no further call may follow, because None would index m_Next.
            if (m_IsUnderWay)
                Current = grid.m_Next[Current];
            m_IsUnderWay = true;
            return Current != None;
        }
    }
}
