/*
 * Reads a whole TrueType file into memory and answers from it which glyph a letter has, how wide
 * it is and how it kerns. The constructor must first note where each table begins, since the
 * metrics, the letter map and the kerning are all found through those places. Measures in the file
 * are big-endian font units, which m_Unit turns into parts of the letter size.
 */
using System.Buffers.Binary;
using System.Text;

namespace Tumbrix.Engine;

/// <summary>A TrueType file: which letters it has and how wide they are, in parts of the letter size. Needs no window.</summary>
internal sealed class FontFile
{
    private readonly Dictionary<string, int> m_Tables = [];
    private readonly Dictionary<int, int> m_Glyphs = [];
    private readonly float m_Unit;
    private readonly int m_Widths,
        m_WidthCount;

    public FontFile(string path)
    {
        Bytes = File.ReadAllBytes(path);
        // Table records of 16 bytes follow a 12-byte header, each with its table's place at byte
        // 8: the second starts at 28 and its place is read at 36.
        for (int i = 0; i < U16(4); i++)
            m_Tables[Encoding.ASCII.GetString(Bytes, 12 + i * 16, 4)] = I32(12 + i * 16 + 8);
        m_Unit = 1f / U16(m_Tables["head"] + 18);
        int across = m_Tables["hhea"];
        Ascent = I16(across + 4) * m_Unit;
        // Depth below the line is negative in the file, so the sign is turned: -400 of 2000 units
        // gives 0.2.
        Descent = -I16(across + 6) * m_Unit;
        m_Widths = m_Tables["hmtx"];
        m_WidthCount = U16(across + 34);
        ReadLetters(m_Tables["cmap"]);
        Kerning = new(this, m_Tables.GetValueOrDefault("GPOS"));
        Alphabet = new(this);
    }

    public byte[] Bytes { get; }

    /// <summary>Above and below the line on which the letters stand.</summary>
    public float Ascent { get; }

    public float Descent { get; }

    public Alphabet Alphabet { get; }

    private Kerning Kerning { get; }

    /// <summary>0 when the font lacks the letter.</summary>
    public int Glyph(int code) => m_Glyphs.GetValueOrDefault(code);

    /// <summary>
    /// Glyphs past the last entry share its width: with 3 entries, glyph 7 reads entry 2.
    /// </summary>
    public float Advance(int glyph) => U16(m_Widths + Math.Min(glyph, m_WidthCount - 1) * 4) * m_Unit;

    /// <summary>How much closer two letters stand than their widths say; mostly 0 or less.</summary>
    public float Kern(int left, int right) => Kerning.Between(left, right) * m_Unit;

    internal int U16(int at) => BinaryPrimitives.ReadUInt16BigEndian(Bytes.AsSpan(at));

    internal int I16(int at) => BinaryPrimitives.ReadInt16BigEndian(Bytes.AsSpan(at));

    internal int I32(int at) => BinaryPrimitives.ReadInt32BigEndian(Bytes.AsSpan(at));

    private void ReadLetters(int table)
    {
        for (int i = 0; i < U16(table + 2); i++)
        {
            int platform = U16(table + 4 + i * 8),
                at = table + I32(table + 8 + i * 8),
                format = U16(at);
            if (platform is not (0 or 3))
                continue;
            if (format == 4)
                ReadSegments(at);
            else if (format == 12)
            {
                // A group of 12 bytes maps a run of codes to a run of glyphs: from code 65 at
                // glyph 36, code 67 gets 38.
                for (int g = 0; g < I32(at + 12); g++)
                for (int first = I32(at + 16 + g * 12), code = first; code <= I32(at + 20 + g * 12); code++)
                    m_Glyphs[code] = I32(at + 24 + g * 12) + code - first;
            }
        }
    }

    private void ReadSegments(int at)
    {
        int twice = U16(at + 6),
            ends = at + 14,
            starts = ends + twice + 2,
            deltas = starts + twice,
            offsets = deltas + twice;
        for (int s = 0; s < twice; s += 2)
        {
            int offset = U16(offsets + s);
            for (int code = U16(starts + s); code <= U16(ends + s) && code != 0xFFFF; code++)
            {
                // A nonzero offset counts from its own place in the file, not from the start of
                // the table.
                int glyph = offset == 0 ? code : U16(offsets + s + offset + (code - U16(starts + s)) * 2);
                // Glyph 0 means missing and is left out. The sum wraps at 16 bits: 65 plus 65507
                // gives 36.
                if (glyph != 0)
                    m_Glyphs[code] = glyph + U16(deltas + s) & 0xFFFF;
            }
        }
    }
}
