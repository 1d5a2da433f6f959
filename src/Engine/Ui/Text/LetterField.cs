using System.Buffers;
using System.Runtime.CompilerServices;
using Raylib_cs;

namespace Tumbrix.Engine;

/// <summary>A letter as a distance field, so that one picture serves every size and outline. Its corners are those of a <see cref="Glyph"/>.</summary>
internal readonly record struct LetterField(int Width, int Height, Half[] Pixels, Vector2 Min, Vector2 Max)
{
    // Pixels for each em; how far the field reaches around a letter (the shader knows twice that); the field is measured on a picture this much larger.
    private const int Em = 64,
        Reach = 10,
        Fine = 2;
    public const float GrowPerEm = (float)Em / (2 * Reach);

    /// <summary>An edge that is more fine pixels away than this changes no pixel of the field.</summary>
    private const int Sight = (Reach + 1) * Fine;
    private const float Far = 1e6f;

    public static unsafe LetterField Make(FontFile font, int code)
    {
        int height = (int)MathF.Round((font.Ascent + font.Descent) * Em * Fine);
        GlyphInfo* info;
        fixed (byte* file = font.Bytes)
            info = Raylib.LoadFontData(file, font.Bytes.Length, height, &code, 1, FontType.Default);
        if (info == null)
            return default;
        var image = info->Image;
        var field = default(LetterField);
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
    internal static LetterField Measure(ReadOnlySpan<byte> picture, int width, int height)
    {
        int w = (width + Fine - 1) / Fine + 2 * Reach,
            h = (height + Fine - 1) / Fine + 2 * Reach;
        // The fine pixels stand row by row between blank rows, so that every pixel has all the neighbours that it looks at.
        int row = w * Fine,
            first = (Sight + 1) * row,
            count = h * Fine * row,
            size = first + count + first;
        float[] room = ArrayPool<float>.Shared.Rent(3 * size);
        Span<float> inside = room.AsSpan(0, size),
            outside = room.AsSpan(size, size),
            between = room.AsSpan(2 * size, size);
        inside.Clear();
        outside.Fill(Far);
        between.Fill(Far);
        for (int y = 0; y < height; y++)
        {
            for (int x = 0; x < width; x++)
            {
                int at = first + (y + Reach * Fine) * row + x + Reach * Fine;
                float ink = picture[y * width + x] / 255f;
                // A half covered pixel says how far away the edge is: without this, large letters wobble.
                float edge = (ink - 0.5f) * (ink - 0.5f);
                outside[at] =
                    ink <= 0 ? Far
                    : ink < 0.5f ? edge
                    : 0;
                inside[at] =
                    ink >= 1 ? Far
                    : ink > 0.5f ? edge
                    : 0;
            }
        }
        // Along the rows first, while a row's ends are still blank: there a pixel looks into the next row.
        Spread(outside, between, first, count, step: 1);
        Spread(between, outside, first, count, step: row);
        Spread(inside, between, first, count, step: 1);
        Spread(between, inside, first, count, step: row);

        var pixels = new Half[w * h];
        for (int y = 0; y < h; y++)
        {
            for (int x = 0; x < w; x++)
            {
                float distance = 0;
                for (int i = 0; i < Fine * Fine; i++)
                {
                    int at = first + (y * Fine + i / Fine) * row + x * Fine + i % Fine;
                    distance += MathF.Sqrt(inside[at]) - MathF.Sqrt(outside[at]);
                }
                distance /= Fine * Fine * Fine;
                pixels[y * w + x] = (Half)Math.Clamp(0.5f + distance / (2 * Reach), 0, 1);
            }
        }
        ArrayPool<float>.Shared.Return(room);
        return new(w, h, pixels, default, default);
    }

    /// <summary>Each pixel takes the least squared distance that a neighbour in one direction offers it. Across and then down, that is the least of all.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Spread(ReadOnlySpan<float> from, Span<float> to, int first, int count, int step)
    {
        for (int at = first; at < first + count; at += Vector<float>.Count)
        {
            var least = new Vector<float>(from[at..]);
            for (int away = 1; away <= Sight; away++)
            {
                var nearer = Vector.MinNative(new Vector<float>(from[(at - away * step)..]), new Vector<float>(from[(at + away * step)..]));
                least = Vector.MinNative(least, nearer + new Vector<float>(away * away));
            }
            least.CopyTo(to[at..]);
        }
    }
}
