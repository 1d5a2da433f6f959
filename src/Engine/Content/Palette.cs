using Newtonsoft.Json.Linq;

namespace Tumbrix.Engine;

/// <summary>The colours of the game by name, from content/style/tokens.json.</summary>
public static class Palette
{
    private static Dictionary<string, Rgba>? s_Colours;

    /// <summary>A colour's name, the name of its role, or #RRGGBB.</summary>
    public static bool TryFind(string name, out Rgba colour)
    {
        if (Rgba.TryParse(name, out colour)) return true;
        return (s_Colours ??= Read()).TryGetValue(name, out colour);
    }

    public static Rgba Of(string name)
    {
        if (TryFind(name, out var colour)) return colour;
        Log.Error($"The palette has no colour '{name}'.");
        return new(1, 0, 1);
    }

    internal static void Reset() => s_Colours = null;

    private static Dictionary<string, Rgba> Read()
    {
        var found = new Dictionary<string, Rgba>();
        if (!Content.Exists("style/tokens.json")) return found;
        var tokens = JObject.Parse(Content.Text("style/tokens.json"));
        foreach (var (name, value) in (JObject?)tokens["colour"] ?? []) found[name] = Rgba.Parse((string)value!);
        foreach (var (name, value) in (JObject?)tokens["roles"] ?? [])
            found.TryAdd(name, Rgba.TryParse((string)value!, out var own) ? own : found[(string)value!]);
        return found;
    }
}
