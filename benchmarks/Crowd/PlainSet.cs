namespace Tumbrix.Bench.Crowd;

/// <summary>A set that can be walked by position, with a hash map to find the positions.</summary>
public sealed class PlainSet<T>
    where T : notnull
{
    private readonly Dictionary<T, int> m_ElementToIndex = [];
    private readonly List<T> m_Array = [];

    public int Count => m_Array.Count;

    public T this[int i] => m_Array[i];

    public bool Add(T element)
    {
        if (!m_ElementToIndex.TryAdd(element, m_Array.Count))
            return false;
        m_Array.Add(element);
        return true;
    }

    public bool Remove(T element)
    {
        if (!m_ElementToIndex.Remove(element, out int i))
            return false;
        var last = m_Array[^1];
        m_Array[i] = last;
        m_Array.RemoveAt(m_Array.Count - 1);
        if (i < m_Array.Count)
            m_ElementToIndex[last] = i;
        return true;
    }
}
