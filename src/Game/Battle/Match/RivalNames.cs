namespace Tumbrix.Battle;

/// <summary>Invented nicknames, one a line.</summary>
public sealed class RivalNames
{
    /// <summary>A name comes again only after so many others, more than a race has rivals.</summary>
    private const int OthersBetween = 60;

    /// <summary>The one that came last stands at the end.</summary>
    private readonly List<string> m_Names =
    [
        .. Content.Text("texts/nicknames.txt").Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries),
    ];

    public string Random()
    {
        if (m_Names.Count == 0)
            return "";
        int drawn = Rng.Int(0, Math.Max(1, m_Names.Count - OthersBetween));
        string name = m_Names[drawn];
        m_Names.RemoveAt(drawn);
        m_Names.Add(name);
        return name;
    }
}
