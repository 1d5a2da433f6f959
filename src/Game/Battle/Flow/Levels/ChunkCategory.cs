namespace Tumbrix.Battle;

/// <summary>A set of chunks that levels are drawn from.</summary>
public sealed class ChunkCategory : Asset
{
    public List<ChunkLink> ChunkLinks = [];

    /// <summary>One of the list, but never twice running the same.</summary>
    /// <param name="key">The preference that remembers the last one.</param>
    public static ChunkLink Draw(List<ChunkLink> links, string key)
    {
        string last = Prefs.Text(key);
        var others = links.FindAll(link => link.Name != last);
        var drawn = Rng.Pick(others.Count > 0 ? others : links);
        Prefs.Set(key, drawn.Name!);
        return drawn;
    }
}
