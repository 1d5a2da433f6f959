/*
 * Finds how far a pair of glyphs is moved together, in font units. The constructor follows the
 * GPOS table from its kerning features to their lookups and on to the subtables, and Read keeps
 * each as single pairs or as a pair of class maps. Between then tries the single pairs first and
 * the classes after. Class values stay in the font's bytes and are read at each question, so the
 * font must have its bytes before this is built.
 */
namespace Tumbrix.Engine;

/// <summary>Pairs of letters that stand closer together, from a font's GPOS table: single pairs, and pairs of classes.</summary>
internal sealed class Kerning
{
    private readonly FontFile m_Font;
    private readonly Dictionary<(int, int), int> m_Pairs = [];
    /// <summary>
    /// Values is the place in the file of the first wanted advance, Seconds the number of right
    /// classes and Size the bytes from one class pair to the next.
    /// </summary>
    private readonly List<(
        Dictionary<int, int> Left,
        HashSet<int> Covered,
        Dictionary<int, int> Right,
        int Values,
        int Seconds,
        int Size
    )> m_Classes = [];

    public Kerning(FontFile font, int table)
    {
        m_Font = font;
        if (table == 0)
            return;
        int features = table + font.U16(table + 6),
            lookups = table + font.U16(table + 8);
        // Several features may name the same lookup. The set reads it once, and in rising order,
        // which matters because earlier subtables win.
        var wanted = new SortedSet<int>();
        for (int i = 0; i < font.U16(features); i++)
        {
            if (font.I32(features + 2 + i * 6) != 0x6B65726E)
                continue; // "kern"
            int feature = features + font.U16(features + 6 + i * 6);
            for (int l = 0; l < font.U16(feature + 2); l++)
                wanted.Add(font.U16(feature + 4 + l * 2));
        }
        foreach (int index in wanted)
        {
            int lookup = lookups + font.U16(lookups + 2 + index * 2),
                kind = font.U16(lookup);
            for (int s = 0; s < font.U16(lookup + 4); s++)
            {
                int part = lookup + font.U16(lookup + 6 + s * 2),
                    partKind = kind;
                // Kind 9 only wraps another subtable: the real kind and a 32-bit distance from the
                // wrapper stand inside.
                if (kind == 9)
                {
                    partKind = font.U16(part + 2);
                    part += font.I32(part + 4);
                }
                if (partKind == 2)
                    Read(part);
            }
        }
    }

    public int Between(int left, int right)
    {
        if (m_Pairs.TryGetValue((left, right), out int single))
            return single;
        // The first table that covers the left glyph decides, even with 0. A glyph without a class
        // counts as class 0. With 5 right classes and a size of 2, classes 2 and 3 read (2 * 5 +
        // 3) * 2 = 26 bytes after Values.
        foreach (var c in m_Classes)
            if (c.Covered.Contains(left))
                return m_Font.I16(c.Values + (c.Left.GetValueOrDefault(left) * c.Seconds + c.Right.GetValueOrDefault(right)) * c.Size);
        return 0;
    }

    private void Read(int at)
    {
        int format = m_Font.U16(at),
            first = m_Font.U16(at + 4),
            second = m_Font.U16(at + 6);
        // Only the left letter's advance matters; it comes after its shifts.
        if ((first & 4) == 0)
            return;
        // Each set bit stands for one two-byte field, and bits 1 and 2 come before the advance:
        // first 5 and second 0 give skip 2 and size 4.
        int skip = 2 * int.PopCount(first & 3),
            size = 2 * (int.PopCount(first) + int.PopCount(second));
        var covered = Covered(at + m_Font.U16(at + 2));
        if (format == 1)
        {
            for (int i = 0; i < covered.Count; i++)
            {
                int pairs = at + m_Font.U16(at + 10 + i * 2);
                for (int p = 0; p < m_Font.U16(pairs); p++)
                {
                    int pair = pairs + 2 + p * (2 + size);
                    // TryAdd keeps the value that was found first for a pair.
                    m_Pairs.TryAdd((covered[i], m_Font.U16(pair)), m_Font.I16(pair + 2 + skip));
                }
            }
        }
        else if (format == 2)
            m_Classes.Add(
                (Classes(at + m_Font.U16(at + 8)), [.. covered], Classes(at + m_Font.U16(at + 10)), at + 16 + skip, m_Font.U16(at + 14), size)
            );
    }

    /// <summary>
    /// The order of the list matters: in format 1 of Read, the glyph at index i owns the pair set
    /// at index i.
    /// </summary>
    private List<int> Covered(int at)
    {
        var list = new List<int>();
        for (int i = 0; i < m_Font.U16(at + 2); i++)
        {
            if (m_Font.U16(at) == 1)
            {
                list.Add(m_Font.U16(at + 4 + i * 2));
                continue;
            }
            for (int glyph = m_Font.U16(at + 4 + i * 6); glyph <= m_Font.U16(at + 6 + i * 6); glyph++)
                list.Add(glyph);
        }
        return list;
    }

    private Dictionary<int, int> Classes(int at)
    {
        var classes = new Dictionary<int, int>();
        if (m_Font.U16(at) == 1)
        {
            for (int i = 0; i < m_Font.U16(at + 4); i++)
                classes[m_Font.U16(at + 2) + i] = m_Font.U16(at + 6 + i * 2);
            return classes;
        }
        for (int i = 0; i < m_Font.U16(at + 2); i++)
        for (int glyph = m_Font.U16(at + 4 + i * 6); glyph <= m_Font.U16(at + 6 + i * 6); glyph++)
            classes[glyph] = m_Font.U16(at + 8 + i * 6);
        return classes;
    }
}
