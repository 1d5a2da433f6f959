namespace Tumbrix.Battle;

/// <summary>Draws from a list, each item once before any comes twice.</summary>
public sealed class AvoidRepetitionList<T>(IReadOnlyList<T> source)
{
    private readonly List<T> m_Available = [];

    public T Next()
    {
        if (m_Available.Count == 0) m_Available.AddRange(source);
        int drawn = Rng.Int(0, m_Available.Count);
        var item = m_Available[drawn];
        m_Available.RemoveAt(drawn);
        return item;
    }
}
