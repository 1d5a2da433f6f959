/*
 * Loads the assets that are not JSON, and sheets of sprites made from the PNG files of a folder.
 * Content.Load comes to ReadFile when s_Files holds the exact type it was asked for, while Sheet
 * is called directly and gathers its pictures through Sprite. Both keep their results in s_Loaded,
 * the store shared by the whole class.
 */
namespace Tumbrix.Engine;

/// <summary>Assets whose files are not JSON: each kind has its ending and its reader here.</summary>
public static partial class Content
{
    private static readonly Dictionary<Type, (string Ending, Func<string, string, Asset> Read)> s_Files = new()
    {
        [typeof(ModelAsset)] = (".toy", ModelAsset.FromFile),
    };

    /// <summary>The pictures of a folder as sprites by name, in order.</summary>
    public static SpriteSheet Sheet(string folder)
    {
        string key = folder + "/*";
        if (s_Loaded.TryGetValue(key, out var known))
            return (SpriteSheet)known;
        string[] files = Directory.Exists(PathOf(folder)) ? [.. Directory.EnumerateFiles(PathOf(folder), "*.png").Order(StringComparer.Ordinal)] : [];
        if (files.Length == 0)
            Report(folder, 0, "is no folder of pictures");
        var sheet = new SpriteSheet(files.Select(f => Sprite(NameOf(f))!));
        s_Loaded[key] = sheet;
        return sheet;
    }

    private static Asset? ReadFile(Type type, string name)
    {
        var (ending, read) = s_Files[type];
        if (!Exists(name + ending))
        {
            Report(name + ending, 0, "is missing");
            return null;
        }
        try
        {
            var asset = read(name, PathOf(name + ending));
            // Stored under the bare name, the key that Load looks up first. A failed read stores
            // nothing, so the next request tries the file again.
            s_Loaded[name] = asset;
            return asset;
        }
        catch (Exception e) when (e is IOException or InvalidDataException)
        {
            Report(name + ending, 0, e.Message);
            return null;
        }
    }
}
