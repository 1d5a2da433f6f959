namespace Tumbrix.Engine;

/// <summary>Sprites that belong together: a folder of pictures, by their names, in order.</summary>
public sealed class SpriteSheet
{
    private readonly Dictionary<string, Sprite> m_ByName = [];

    internal SpriteSheet(IEnumerable<Sprite> sprites)
    {
        foreach (var sprite in sprites)
            m_ByName[sprite.Name[(sprite.Name.LastIndexOf('/') + 1)..]] = sprite;
        All = [.. m_ByName.Values];
    }

    public IReadOnlyList<Sprite> All { get; }

    /// <summary>Null when there is none of that name.</summary>
    public Sprite? this[string name] => m_ByName.GetValueOrDefault(name);
}
