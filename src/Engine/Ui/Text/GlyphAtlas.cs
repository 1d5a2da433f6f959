using System.Runtime.CompilerServices;
using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>A letter in the atlas. Offset and size are parts of the letter size, from the line on which letters stand, y up.</summary>
internal readonly record struct Glyph(Vector2 Min, Vector2 Max, Vector4 Source)
{
    public bool IsBlank => Max.X <= Min.X;
}

/// <summary>
/// Letters as distance fields, so that one picture serves every size and outline. What a frame lacks is made side by side on
/// all cores. When the atlas is full, it starts anew with what is on the screen.
/// </summary>
internal static unsafe class GlyphAtlas
{
    // Pixels for each em; how far the field reaches around a letter (the shader knows twice that); the field is measured on a picture this much larger.
    private const int Size = 2048,
        Em = 64,
        Reach = 10,
        Fine = 2;
    public const float GrowPerEm = (float)Em / (2 * Reach);

    private readonly record struct Field(int Width, int Height, Half[] Pixels, Vector2 Min, Vector2 Max);

    private static readonly Dictionary<(int Font, int Code), Glyph> s_Glyphs = [];
    private static readonly HashSet<(int Font, int Code)> s_Asked = [];
    private static readonly Queue<(int X, int Y, Field Field)> s_ToUpload = new();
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
        var fields = new Field[asked.Length];
        Parallel.For(0, asked.Length, i => fields[i] = Make(Fonts.File(asked[i].Font), asked[i].Code));
        for (int i = 0; i < asked.Length; i++)
            s_Glyphs[asked[i]] = Store(fields[i]);
    }

    private static Glyph Store(in Field field)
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

    private static Field Make(FontFile font, int code)
    {
        int height = (int)MathF.Round((font.Ascent + font.Descent) * Em * Fine);
        GlyphInfo* info;
        fixed (byte* file = font.Bytes)
            info = Raylib.LoadFontData(file, font.Bytes.Length, height, &code, 1, FontType.Default);
        if (info == null)
            return default;
        var image = info->Image;
        var field = default(Field);
        if (code is not (' ' or 0xA0) && image.Data != null && image.Width > 0)
        {
            const float unit = Em * Fine,
                around = (float)Reach / Em;
            float left = info->OffsetX / unit - around,
                top = font.Ascent - info->OffsetY / unit + around;
            field = Measure(new ReadOnlySpan<byte>(image.Data, image.Width * image.Height), image.Width, image.Height);
            field = field with { Min = new(left, top - (float)field.Height / Em), Max = new(left + (float)field.Width / Em, top) };
        }
        Raylib.UnloadFontData(info, 1);
        return field;
    }

    // Compiled well at once: the first letters are on the way to the first picture.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static Field Measure(ReadOnlySpan<byte> picture, int width, int height)
    {
        int w = (width + Fine - 1) / Fine + 2 * Reach,
            h = (height + Fine - 1) / Fine + 2 * Reach;
        int fw = w * Fine,
            fh = h * Fine,
            margin = Reach * Fine;
        var inside = new float[fw * fh];
        var outside = new float[fw * fh];
        const float far = 1e12f;
        for (int y = 0; y < fh; y++)
        {
            for (int x = 0; x < fw; x++)
            {
                int px = x - margin,
                    py = y - margin;
                float ink = px >= 0 && py >= 0 && px < width && py < height ? picture[py * width + px] / 255f : 0;
                // A half covered pixel says how far away the edge is: without this, large letters wobble.
                outside[y * fw + x] =
                    ink >= 1 ? 0
                    : ink <= 0 ? far
                    : MathF.Pow(MathF.Max(0, 0.5f - ink), 2);
                inside[y * fw + x] =
                    ink >= 1 ? far
                    : ink <= 0 ? 0
                    : MathF.Pow(MathF.Max(0, ink - 0.5f), 2);
            }
        }
        SquaredDistance(outside, fw, fh);
        SquaredDistance(inside, fw, fh);

        var pixels = new Half[w * h];
        for (int y = 0; y < h; y++)
        {
            for (int x = 0; x < w; x++)
            {
                float distance = 0;
                for (int i = 0; i < Fine * Fine; i++)
                {
                    int at = (y * Fine + i / Fine) * fw + x * Fine + i % Fine;
                    distance += MathF.Sqrt(inside[at]) - MathF.Sqrt(outside[at]);
                }
                distance /= Fine * Fine * Fine;
                pixels[y * w + x] = (Half)Math.Clamp(0.5f + distance / (2 * Reach), 0, 1);
            }
        }
        return new(w, h, pixels, default, default);
    }

    /// <summary>Exact squared distance to the nearest zero, columns then rows (Felzenszwalb and Huttenlocher).</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void SquaredDistance(float[] grid, int width, int height)
    {
        int n = Math.Max(width, height);
        var f = new float[n];
        var v = new int[n];
        var z = new float[n + 1];
        for (int x = 0; x < width; x++)
            Line(x, width, height);
        for (int y = 0; y < height; y++)
            Line(y * width, 1, width);

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        void Line(int start, int step, int count)
        {
            for (int i = 0; i < count; i++)
                f[i] = grid[start + i * step];
            int k = 0;
            v[0] = 0;
            z[0] = float.NegativeInfinity;
            z[1] = float.PositiveInfinity;
            for (int q = 1; q < count; q++)
            {
                float s;
                while ((s = (f[q] + (float)q * q - f[v[k]] - (float)v[k] * v[k]) / (2f * (q - v[k]))) <= z[k])
                    k--;
                v[++k] = q;
                z[k] = s;
                z[k + 1] = float.PositiveInfinity;
            }
            for (int q = 0, j = 0; q < count; q++)
            {
                while (z[j + 1] < q)
                    j++;
                grid[start + q * step] = (q - v[j]) * (float)(q - v[j]) + f[v[j]];
            }
        }
    }
}
