using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>A letter in the atlas. Offset and size are parts of the letter size, from the line on which letters stand, y up.</summary>
internal readonly record struct Glyph(Vector2 Min, Vector2 Max, Vector4 Source)
{
    public bool IsBlank => Max.X <= Min.X;
}

/// <summary>
/// The letters that have been drawn, on one texture. What a frame lacks is made side by side on all cores, but for the plain
/// alphabet, which is ready by then. When the atlas is full, it starts anew with what is on the screen.
/// </summary>
internal static unsafe class GlyphAtlas
{
    private const int Size = 2048;

    private static readonly Dictionary<(int Font, int Code), Glyph> s_Glyphs = [];
    private static readonly HashSet<(int Font, int Code)> s_Asked = [];
    private static readonly Queue<(int X, int Y, LetterField Field)> s_ToUpload = new();
    private static Texture2D s_Texture;
    private static int s_X,
        s_Y,
        s_Row;

    /// <summary>Changes when all letters moved.</summary>
    public static int Version { get; private set; }

    public static Glyph Find(int font, int code)
    {
        if (s_Glyphs.TryGetValue((font, code), out var glyph))
            return glyph;
        s_Asked.Add((font, code));
        MakeAsked();
        return s_Glyphs[(font, code)];
    }

    /// <summary>Says that the letter will be drawn soon.</summary>
    public static void Ask(int font, int code)
    {
        if (!s_Glyphs.ContainsKey((font, code)))
            s_Asked.Add((font, code));
    }

    public static void MakeAsked()
    {
        if (s_Asked.Count > 0)
            MakeSideBySide();
    }

    private static void MakeSideBySide()
    {
        var asked = s_Asked.ToArray();
        s_Asked.Clear();
        var fields = new LetterField[asked.Length];
        Parallel.For(0, asked.Length, i => fields[i] = Fonts.File(asked[i].Font).Alphabet.Of(asked[i].Code));
        for (int i = 0; i < asked.Length; i++)
            s_Glyphs[asked[i]] = Store(fields[i]);
    }

    private static Glyph Store(in LetterField field)
    {
        if (field.Width == 0)
            return default;
        if (s_X + field.Width > Size)
        {
            s_X = 0;
            s_Y += s_Row;
            s_Row = 0;
        }
        if (s_Y + field.Height > Size)
        {
            s_X = 0;
            s_Y = 0;
            s_Row = 0;
            s_Glyphs.Clear();
            s_ToUpload.Clear();
            Version++;
        }
        s_ToUpload.Enqueue((s_X, s_Y, field));
        var glyph = new Glyph(field.Min, field.Max, new Vector4(s_X, s_Y, s_X + field.Width, s_Y + field.Height) / Size);
        s_X += field.Width;
        s_Row = Math.Max(s_Row, field.Height);
        return glyph;
    }

    /// <summary>The atlas on the graphics card, with every letter made so far.</summary>
    public static uint Texture()
    {
        if (s_Texture.Id == 0)
        {
            var blank = new Half[Size * Size];
            fixed (Half* p = blank)
                s_Texture = Raylib.LoadTextureFromImage(
                    new Raylib_cs.Image
                    {
                        Data = p,
                        Width = Size,
                        Height = Size,
                        Mipmaps = 1,
                        Format = PixelFormat.UncompressedR16,
                    }
                );
            Raylib.SetTextureFilter(s_Texture, TextureFilter.Bilinear);
        }
        while (s_ToUpload.TryDequeue(out var next))
            fixed (Half* p = next.Field.Pixels)
                Raylib.UpdateTextureRec(s_Texture, new Rectangle(next.X, next.Y, next.Field.Width, next.Field.Height), p);
        return s_Texture.Id;
    }

    /// <summary>The window is gone, and the texture with it.</summary>
    public static void Reset()
    {
        s_Texture = default;
        s_X = 0;
        s_Y = 0;
        s_Row = 0;
        s_Glyphs.Clear();
        s_Asked.Clear();
        s_ToUpload.Clear();
    }
}
