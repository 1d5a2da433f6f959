/*
 * Looks colours up by name, reading the tokens file at the first name that is no literal and
 * keeping the result until `Reset`. `Of` builds on `TryFind` and always returns a colour.
 */
using Newtonsoft.Json.Linq;

namespace Tumbrix.Engine;

/// <summary>The colours of the game by name, from content/style/tokens.json.</summary>
public static class Palette
{
    private const string File = "style/tokens.json";

    /// <summary>
    /// Null means not read yet. An empty result is kept too, so a missing file is not looked for
    /// again before `Reset`.
    /// </summary>
    private static Dictionary<string, Rgba>? s_Colours;

    /// <summary>A colour's name, or #RRGGBB.</summary>
    public static bool TryFind(string name, out Rgba colour)
    {
        // Literals go first and never cause the file to be read.
        if (Rgba.TryParse(name, out colour))
            return true;
        return (s_Colours ??= Read()).TryGetValue(name, out colour);
    }

    public static Rgba Of(string name)
    {
        if (TryFind(name, out var colour))
            return colour;
        Log.Error($"The palette has no colour '{name}'.");
        return new(1, 0, 1);
    }

    internal static void Reset() => s_Colours = null;

    private static Dictionary<string, Rgba> Read()
    {
        var found = new Dictionary<string, Rgba>();
        if (!Content.Exists(File) || Content.Parse(File) is not { } tokens)
            return found;
        // Without a "colour" object the loop runs over nothing.
        foreach (var (name, value) in tokens["colour"] as JObject ?? [])
        {
            if (Rgba.TryParse((string?)value, out var colour))
                found.Add(name, colour);
            else
                Content.Report(File, Content.LineOf(value!), $"'{value}' is no colour");
        }
        return found;
    }
}
