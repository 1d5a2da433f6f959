namespace Tumbrix.Engine;

/// <summary>The fonts that the style sheet names, and which of them has a letter.</summary>
internal static class Fonts
{
    private const char NoBreakSpace = '\u00a0';

    private static readonly Dictionary<string, int> s_Numbers = [];
    private static readonly List<FontFile> s_Files = [];
    private static readonly Dictionary<string, int> s_ByFile = [];
    private static readonly Dictionary<string, FontFile> s_Read = [];
    private static int[]? s_Fallback;

    public static FontFile File(int number) => s_Files[number];

    public static int Number(string name)
    {
        if (s_Numbers.TryGetValue(name, out int number))
            return number;
        var sheet = StyleSheet.Current;
        if (!sheet.Fonts.TryGetValue(name, out string? file))
        {
            Log.Error($"No font is named '{name}'.");
            file = sheet.Fonts.Values.FirstOrDefault() ?? throw new InvalidDataException("The style sheet names no font.");
        }
        return s_Numbers[name] = Open(file);
    }

    /// <summary>The heavier cut of a font, where there is one.</summary>
    public static int Bold(string name) => Number(StyleSheet.Current.Fonts.ContainsKey(name + ".bold") ? name + ".bold" : name);

    /// <summary>
    /// The first font that has the letter: the wanted one or a fallback. A letter that none has becomes a question mark, and a blank of an odd
    /// width, as systems write it into times, a plain one.
    /// </summary>
    public static (int Font, int Glyph) Find(int font, ref int code)
    {
        if (s_Files[font].Glyph(code) is > 0 and var own)
            return (font, own);
        foreach (int other in s_Fallback ??= [.. StyleSheet.Current.Fallback.Select(Open)])
            if (s_Files[other].Glyph(code) is > 0 and var glyph)
                return (other, glyph);
        bool isBlank = code != NoBreakSpace && code <= char.MaxValue && char.IsWhiteSpace((char)code);
        code = isBlank ? NoBreakSpace : '?';
        return isBlank ? Find(font, ref code) : (font, s_Files[font].Glyph(code));
    }

    internal static void Reset()
    {
        s_Numbers.Clear();
        s_Files.Clear();
        s_ByFile.Clear();
        s_Fallback = null;
    }

    private static int Open(string file)
    {
        if (s_ByFile.TryGetValue(file, out int number))
            return number;
        string path = Content.PathOf(file);
        if (!s_Read.TryGetValue(path, out var font))
            s_Read[path] = font = new(path);
        s_Files.Add(font);
        return s_ByFile[file] = s_Files.Count - 1;
    }
}
