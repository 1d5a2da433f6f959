using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Tumbrix.Simulation;

/// <summary>
/// Finds for an enemy unit the units of other enemy teams that it may reach, without looking at all of them.
/// Fights go by the order of the enemies' set, and a unit's reach grows with every living one it passes in that order;
/// so for each team the longest reach up to each position is kept beside the cells.
/// </summary>
internal sealed class EnemyReach
{
    private const int AtOnce = 8,
        MaxCells = 64;
    private const float MinCellSize = 1;

    /// <summary>Rounding must not hide a unit at the very edge.</summary>
    private const float Margin = 0.01f;

    // By position in the set.
    private int m_Count;
    private int[] m_Team = [],
        m_Slot = [];

    /// <summary>Negative for who cannot be fought any more.</summary>
    private float[] m_Reach = [];
    private readonly List<int> m_TeamIds = [];

    /// <summary>For each team the longest reach among the others up to a position.</summary>
    private readonly List<float[]> m_Longest = [];

    // By cell: a column of cells is one piece, so that eight neighbours are compared at once.
    private float[] m_X = [],
        m_Y = [],
        m_Z = [];
    private int[] m_SlotTeam = [],
        m_Position = [];
    private readonly int[] m_Starts = new int[MaxCells * MaxCells + 1];
    private float m_MinX,
        m_MinZ,
        m_CellsPerMetre;
    private int m_CellsX,
        m_CellsZ;

    private int[] m_Found = [];

    /// <summary>Reads the enemies anew.</summary>
    public void Refresh(ReadOnlySpan<GenerationalId> enemies, UnitOpti[] units, AttackableOpti[] attackables)
    {
        m_Count = enemies.Length;
        if (m_Reach.Length < m_Count)
            Grow(Math.Max(m_Count, m_Reach.Length * 2));
        m_TeamIds.Clear();
        float minX = float.MaxValue,
            minZ = float.MaxValue,
            maxX = float.MinValue,
            maxZ = float.MinValue;
        for (int i = 0; i < m_Count; i++)
        {
            int index = enemies[i].EntityId;
            ref UnitOpti unit = ref units[index];
            int team = m_TeamIds.IndexOf(unit.TeamId);
            if (team < 0)
            {
                team = m_TeamIds.Count;
                m_TeamIds.Add(unit.TeamId);
            }
            m_Team[i] = team;
            m_Reach[i] = attackables[index].CurrentLife > 0 && attackables[index].CanBeDamaged ? unit.AttackRadius : -1;
            minX = MathF.Min(minX, unit.Position.X);
            maxX = MathF.Max(maxX, unit.Position.X);
            minZ = MathF.Min(minZ, unit.Position.Z);
            maxZ = MathF.Max(maxZ, unit.Position.Z);
        }
        for (int team = 0; team < m_TeamIds.Count; team++)
        {
            if (m_Longest.Count == team)
                m_Longest.Add([]);
            if (m_Longest[team].Length < m_Reach.Length)
                m_Longest[team] = new float[m_Reach.Length];
            UpdateLongest(team, 0, stopWhenSame: false);
        }
        SortIntoCells(enemies, units, minX, minZ, maxX, maxZ);
    }

    /// <summary>The positions of the units that may be in reach, in the order of the set.</summary>
    public ReadOnlySpan<int> Near(int position, Vector3 place)
    {
        var longest = m_Longest[m_Team[position]];
        float reach = MathF.Max(m_Reach[position], longest[m_Count - 1]) + Margin;
        int firstX = CellX(place.X - reach),
            lastX = CellX(place.X + reach),
            firstZ = CellZ(place.Z - reach),
            lastZ = CellZ(place.Z + reach);
        var x = Vector256.Create(place.X);
        var y = Vector256.Create(place.Y);
        var z = Vector256.Create(place.Z);
        var sqrReach = Vector256.Create(reach * reach);
        var own = Vector256.Create(m_Team[position]);
        int found = 0;
        for (int cellX = firstX; cellX <= lastX; cellX++)
        {
            int end = m_Starts[cellX * m_CellsZ + lastZ + 1];
            for (int slot = m_Starts[cellX * m_CellsZ + firstZ]; slot < end; slot += AtOnce)
            {
                Vector256<float> dx = Load(m_X, slot) - x,
                    dy = Load(m_Y, slot) - y,
                    dz = Load(m_Z, slot) - z;
                var isNear =
                    Vector256.LessThanOrEqual(dx * dx + dy * dy + dz * dz, sqrReach).AsInt32() & ~Vector256.Equals(Load(m_SlotTeam, slot), own);
                uint bits = isNear.ExtractMostSignificantBits();
                int left = end - slot;
                if (left < AtOnce)
                    bits &= (1u << left) - 1;
                for (; bits != 0; bits &= bits - 1)
                    m_Found[found++] = m_Position[slot + System.Numerics.BitOperations.TrailingZeroCount(bits)];
            }
        }
        var near = m_Found.AsSpan(0, found);
        near.Sort();
        return near;
    }

    /// <summary>How far the unit reaches when it has come to another in the order of the set.</summary>
    public float ReachAt(int position, int other) => MathF.Max(m_Reach[position], m_Longest[m_Team[position]][other]);

    /// <summary>The unit cannot be fought any more.</summary>
    public void Remove(int position)
    {
        if (m_Reach[position] < 0)
            return;
        m_Reach[position] = -1;
        m_X[m_Slot[position]] = float.PositiveInfinity;
        for (int team = 0; team < m_TeamIds.Count; team++)
        {
            if (team != m_Team[position])
                UpdateLongest(team, position, stopWhenSame: true);
        }
    }

    private void UpdateLongest(int team, int from, bool stopWhenSame)
    {
        var longest = m_Longest[team];
        float reach = from > 0 ? longest[from - 1] : -1;
        for (int i = from; i < m_Count; i++)
        {
            if (m_Team[i] != team)
                reach = MathF.Max(reach, m_Reach[i]);
            if (stopWhenSame && longest[i] == reach)
                return;
            longest[i] = reach;
        }
    }

    private void SortIntoCells(ReadOnlySpan<GenerationalId> enemies, UnitOpti[] units, float minX, float minZ, float maxX, float maxZ)
    {
        float size = MathF.Max(MinCellSize, MathF.Max(maxX - minX, maxZ - minZ) / (MaxCells - 1));
        m_MinX = minX;
        m_MinZ = minZ;
        m_CellsPerMetre = 1 / size;
        m_CellsX = m_CellsZ = MaxCells;
        m_CellsX = CellX(maxX) + 1;
        m_CellsZ = CellZ(maxZ) + 1;

        // Counting sort: it keeps the order of the set inside a cell.
        var starts = m_Starts.AsSpan(0, m_CellsX * m_CellsZ + 1);
        starts.Clear();
        for (int i = 0; i < m_Count; i++)
        {
            var place = units[enemies[i].EntityId].Position;
            int cell = CellX(place.X) * m_CellsZ + CellZ(place.Z);
            m_Slot[i] = cell;
            starts[cell + 1]++;
        }
        for (int cell = 1; cell < starts.Length; cell++)
            starts[cell] += starts[cell - 1];
        for (int i = 0; i < m_Count; i++)
        {
            // Each start moves on to the next cell's and is set back below.
            int slot = starts[m_Slot[i]]++;
            var place = units[enemies[i].EntityId].Position;
            m_X[slot] = m_Reach[i] < 0 ? float.PositiveInfinity : place.X;
            m_Y[slot] = place.Y;
            m_Z[slot] = place.Z;
            m_SlotTeam[slot] = m_Team[i];
            m_Position[slot] = i;
            m_Slot[i] = slot;
        }
        starts[..^1].CopyTo(starts[1..]);
        starts[0] = 0;
    }

    private int CellX(float x) => (int)Math.Clamp((x - m_MinX) * m_CellsPerMetre, 0, m_CellsX - 1);

    private int CellZ(float z) => (int)Math.Clamp((z - m_MinZ) * m_CellsPerMetre, 0, m_CellsZ - 1);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector256<T> Load<T>(T[] column, int first) => Vector256.LoadUnsafe(ref column[first]);

    private void Grow(int length)
    {
        m_Team = new int[length];
        m_Slot = new int[length];
        m_Reach = new float[length];
        // Eight are read at once, so there is room behind the last.
        m_X = new float[length + AtOnce];
        m_Y = new float[length + AtOnce];
        m_Z = new float[length + AtOnce];
        m_SlotTeam = new int[length + AtOnce];
        m_Position = new int[length + AtOnce];
        m_Found = new int[length];
    }
}
