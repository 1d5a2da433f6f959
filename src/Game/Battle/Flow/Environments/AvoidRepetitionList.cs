namespace Tumbrix.Battle;

/// <summary>Draws from a list, each item once before any comes twice.</summary>
public sealed class AvoidRepetitionList<T>(IReadOnlyList<T> source)
{
    private readonly List<T> m_AvailableData = [.. source];

    public T GetDataInstance()
    {
        if (m_AvailableData.Count == 0)
            m_AvailableData.AddRange(source);
        int drawn = Rng.Int(0, m_AvailableData.Count);
        var item = m_AvailableData[drawn];
        m_AvailableData.RemoveAt(drawn);
        return item;
    }
}
