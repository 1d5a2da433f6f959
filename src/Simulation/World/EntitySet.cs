/*
 * Keeps ids packed in one array, with a second table from EntityId to position, so that finding,
 * adding and removing need no search. Both must change together: m_Items[m_Positions[e]] is the id
 * with index e, and -1 marks an absent one.
 */
namespace Tumbrix.Simulation;

/// <summary>
/// A set of entities without gaps. To remove one moves the last into its place, so the order changes;
/// the fights go by this order, and must come out the same everywhere.
/// </summary>
internal sealed class EntitySet(int capacity)
{
    private GenerationalId[] m_Items = new GenerationalId[capacity];
    private int[] m_Positions = NoPositions(capacity);

    public int Count { get; private set; }

    public GenerationalId this[int position] => m_Items[position];

    public ReadOnlySpan<GenerationalId> Items => m_Items.AsSpan(0, Count);

    public int Find(GenerationalId id)
    {
        // The unsigned comparison turns a negative EntityId into a huge number, so one test covers
        // both ends.
        if ((uint)id.EntityId >= (uint)m_Positions.Length)
            return -1;
        int position = m_Positions[id.EntityId];
        // The whole id is compared, so an id of another generation with the same index is not
        // found.
        return position >= 0 && m_Items[position] == id ? position : -1;
    }

    public bool Add(GenerationalId id)
    {
        if (Find(id) >= 0)
            return false;
        if (Count == m_Items.Length)
            Array.Resize(ref m_Items, Count * 2);
        if (id.EntityId >= m_Positions.Length)
        {
            // With 64 places and EntityId 200 the table grows to 201, not 128.
            int[] positions = NoPositions(Math.Max(m_Positions.Length * 2, id.EntityId + 1));
            m_Positions.CopyTo(positions, 0);
            m_Positions = positions;
        }
        m_Positions[id.EntityId] = Count;
        m_Items[Count++] = id;
        return true;
    }

    public bool Remove(GenerationalId id)
    {
        int position = Find(id);
        if (position < 0)
            return false;
        var last = m_Items[--Count];
        m_Items[position] = last;
        m_Positions[last.EntityId] = position;
        // Must come after the line above: when the removed id is itself the last, that line writes
        // its position back, and this one clears it.
        m_Positions[id.EntityId] = -1;
        return true;
    }

    public void Clear()
    {
        Count = 0;
        Array.Fill(m_Positions, -1);
    }

    private static int[] NoPositions(int length)
    {
        int[] positions = new int[length];
        Array.Fill(positions, -1);
        return positions;
    }
}
