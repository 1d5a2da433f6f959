/*
 * Turns tagged text into letters with font, size, colour and advance, ready for layout. Read walks
 * the text once: TryTag changes the stacks of open tags or adds a picture, and Add gives each
 * other character the newest entry of each stack. The stacks belong to the instance and start
 * empty with each Read, so one instance can read only one text at a time. CountLetters and EndOf
 * work on the raw string instead, with TagAt to step over tags, and build no letters.
 */
using System.Globalization;

namespace Tumbrix.Engine;

/// <summary>Turns a text with its tags into letters. Tags may be closed in any order; one that it doesn't know shows as text.</summary>
internal sealed class RichText
{
    private const float SpriteAdvance = 1.12f,
        SignSize = 1.15f;

    /// <summary>
    /// One stack for each kind of tag, the newest entry last. Because they are separate, closing a
    /// colour leaves an open size alone, whatever the order.
    /// </summary>
    private readonly List<Rgba> m_Colors = [];
    private readonly List<float> m_Sizes = [];
    private readonly List<string> m_Fonts = [];
    /// <summary>
    /// An entry is null when the material has no known gradient. It is still pushed, so that its
    /// closing tag removes it and not an outer one.
    /// </summary>
    private readonly List<(Rgba Upper, Rgba Lower)?> m_Materials = [];
    private int m_Bold;

    public void Read(ReadOnlySpan<char> text, Text owner, List<Letter> letters)
    {
        letters.Clear();
        m_Colors.Clear();
        m_Sizes.Clear();
        m_Fonts.Clear();
        m_Materials.Clear();
        m_Bold = 0;
        int font = Fonts.Number(owner.Font);
        for (int i = 0; i < text.Length; i++)
        {
            // A tag that TryTag refuses falls through, and its '<' is added like any other
            // character.
            if (owner.Rich && text[i] == '<' && text[i..].IndexOf('>') is > 0 and var end && TryTag(text.Slice(i + 1, end - 1), owner, letters))
            {
                // This lands on the '>', and the loop then steps past it.
                i += end;
                font = FontNow(owner);
                continue;
            }
            int code = text[i];
            // A surrogate pair becomes one code, and the index moves over its second half.
            if (char.IsHighSurrogate(text[i]) && i + 1 < text.Length && char.IsLowSurrogate(text[i + 1]))
                code = char.ConvertToUtf32(text[i], text[++i]);
            if (code is '\r' or 0xFE0F or 0x200B)
                continue;
            Add(letters, code, font, owner);
        }
    }

    /// <summary>Letters and pictures that would show.</summary>
    public static int CountLetters(string text)
    {
        int count = 0;
        for (int i = 0; i < text.Length; i++)
        {
            if (TagAt(text, i, out bool shows) is > 0 and var length)
            {
                i += length - 1;
                if (shows)
                    count++;
            }
            else if (!char.IsLowSurrogate(text[i]))
                count++;
        }
        return count;
    }

    /// <summary>Where the text has shown so many letters; no tag is cut.</summary>
    public static int EndOf(string text, int letters)
    {
        // It stops before the first letter too many, so tags right after the last shown letter are
        // still taken in: "a<b>c" with 1 letter gives 4. A text with fewer letters gives its whole
        // length. The second half of a surrogate pair doesn't count, so a pair isn't split.
        int i = 0;
        for (; i < text.Length; i++)
        {
            int length = TagAt(text, i, out bool shows);
            bool counts = length > 0 ? shows : !char.IsLowSurrogate(text[i]);
            if (counts && letters-- == 0)
                break;
            if (length > 0)
                i += length - 1;
        }
        return i;
    }

    /// <summary>
    /// Gives the tag's length with both brackets, so 3 for "&lt;b&gt;", or 0 where no known tag
    /// starts. Only the name is looked at, without slash or value.
    /// </summary>
    private static int TagAt(string text, int at, out bool shows)
    {
        shows = false;
        if (text[at] != '<' || text.IndexOf('>', at) is not (> 0 and var end))
            return 0;
        var name = text.AsSpan(at + 1, end - at - 1).Trim().TrimStart('/').Trim();
        if (name.IndexOfAny('=', ' ') is > 0 and var stop)
            name = name[..stop];
        shows = name is "sprite";
        return name is "color" or "size" or "b" or "i" or "font" or "material" or "sprite" ? end - at + 1 : 0;
    }

    /// <summary>
    /// Must be asked again after each tag, since both a font tag and a bold tag can change the
    /// answer.
    /// </summary>
    private int FontNow(Text owner)
    {
        string name = m_Fonts.Count > 0 ? m_Fonts[^1] : owner.Font;
        return m_Bold > 0 ? Fonts.Bold(name) : Fonts.Number(name);
    }

    private void Add(List<Letter> letters, int code, int font, Text owner)
    {
        float size = m_Sizes.Count > 0 ? m_Sizes[^1] : 1;
        var letter = new Letter
        {
            Code = code,
            Font = font,
            Size = size,
            Color = m_Colors.Count > 0 ? m_Colors[^1] : null,
        };
        // An open colour tag wins over a material, and the letter then has no gradient.
        if (letter.Color is null && m_Materials.Count > 0 && m_Materials[^1] is { } material)
        {
            letter.Color = material.Upper;
            letter.Lower = material.Lower;
        }
        // A line break keeps glyph 0 and no advance, so it takes no width and the next letter
        // isn't kerned against it.
        if (code == '\n')
        {
            letters.Add(letter);
            return;
        }
        if (owner.Rich && code <= char.MaxValue && StyleSheet.Current.Signs.TryGetValue((char)code, out string? sign))
        {
            letters.Add(letter with { Sprite = Content.Sprite(sign), Size = size * SignSize, Advance = SpriteAdvance * SignSize * size });
            return;
        }
        (letter.Font, letter.Glyph) = Fonts.Find(font, ref code);
        // Find may have put another character in place of a missing one, so the code is stored
        // only after it.
        letter.Code = code;
        var file = Fonts.File(letter.Font);
        letter.Advance = (file.Advance(letter.Glyph) + owner.Spacing) * size;
        // Kerning shortens the advance of the letter before. It needs two glyphs of the same font,
        // so pictures and line breaks are passed over. Letter is a struct: the changed copy must
        // be written back.
        if (letters.Count > 0 && letters[^1] is { Sprite: null, Glyph: > 0 } last && last.Font == letter.Font)
        {
            last.Advance += file.Kern(last.Glyph, letter.Glyph) * last.Size;
            letters[^1] = last;
        }
        letters.Add(letter);
    }

    /// <summary>
    /// True means the tag is used up and won't show; false leaves it as text. The stacks are
    /// changed only on the way to true.
    /// </summary>
    private bool TryTag(ReadOnlySpan<char> tag, Text owner, List<Letter> letters)
    {
        tag = tag.Trim();
        if (tag.StartsWith("/"))
            return tag[1..].Trim() switch
            {
                "color" => Pop(m_Colors),
                "size" => Pop(m_Sizes),
                "font" => Pop(m_Fonts),
                "b" => EndBold(),
                "material" => Pop(m_Materials),
                "i" => true,
                _ => false,
            };
        if (tag is "b")
        {
            m_Bold++;
            return true;
        }
        if (tag is "i")
            return true;
        int equals = tag.IndexOf('=');
        if (equals < 0)
            return false;
        var name = tag[..equals].Trim();
        var value = tag[(equals + 1)..].Trim();
        if (name is "color")
            return TryColour(Unquoted(value));
        if (name is "size")
            return TrySize(Unquoted(value), owner.Size);
        // The key is what stands between "sprite" and '=': "name" in <sprite name="x">, empty in
        // <sprite=3>.
        if (name.StartsWith("sprite"))
            return TrySprite(name[6..].Trim(), Unquoted(value), owner, letters);
        if (name is "material")
        {
            m_Materials.Add(GradientOf(value));
            return true;
        }
        if (name is not "font")
            return false;
        // <font="F" material="M">: the material is a gradient of the style sheet.
        if (value.IndexOf("material") is > 0 and var at)
            m_Materials.Add(GradientOf(value[(at + 8)..].Trim().TrimStart('=')));
        // Takes what is between the first two quotes, which also cuts off a material that follows
        // the font.
        if (value.StartsWith("\"") && value[1..].IndexOf('"') is >= 0 and var close)
            value = value.Slice(1, close);
        string font = value.ToString();
        // An unknown font becomes the owner's own but is still pushed, so that opening and closing
        // tags stay paired.
        if (!StyleSheet.Current.Fonts.ContainsKey(font))
            font = owner.Font;
        m_Fonts.Add(font);
        return true;
    }

    private static (Rgba Upper, Rgba Lower)? GradientOf(ReadOnlySpan<char> name)
    {
        string known = Unquoted(name.Trim()).ToString();
        return StyleSheet.Current.HasGradient(known) ? StyleSheet.Current.Gradient(known) : null;
    }

    private bool TryColour(ReadOnlySpan<char> value)
    {
        if (!Palette.TryFind(value.ToString(), out var colour))
            return false;
        m_Colors.Add(colour);
        return true;
    }

    private bool TrySize(ReadOnlySpan<char> value, float own)
    {
        bool isPart = value.EndsWith("%");
        if (!float.TryParse(isPart ? value[..^1] : value, NumberStyles.Float, CultureInfo.InvariantCulture, out float size) || size <= 0)
            return false;
        // Sizes are relative to the owner's, not to an outer size tag. With an own size of 20,
        // "50%" gives 0.5, "+10" gives 1.5 and "30" also gives 1.5.
        m_Sizes.Add(
            isPart ? size / 100
            : value[0] is '+' or '-' ? 1 + size / own
            : size / own
        );
        return true;
    }

    private static bool TrySprite(ReadOnlySpan<char> key, ReadOnlySpan<char> value, Text owner, List<Letter> letters)
    {
        Sprite? sprite;
        // Without a key, plain digits are an index and anything else is a name. The key "index"
        // with no number is refused.
        if (key is "index" or "" && int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out int index))
            sprite = owner.SpriteAt(index);
        else if (key is "name" or "")
            sprite = Content.Sprite("icons/" + value.ToString());
        else
            return false;
        // A picture that isn't found adds no letter, yet the tag is used up. Size 1 means that
        // open size tags don't scale it.
        if (sprite is not null)
            letters.Add(
                new()
                {
                    Sprite = sprite,
                    Size = 1,
                    Advance = SpriteAdvance,
                }
            );
        return true;
    }

    private static ReadOnlySpan<char> Unquoted(ReadOnlySpan<char> value) => value.Trim('"').Trim();

    private bool EndBold()
    {
        // Held at 0, so that a stray closing tag doesn't cancel a later bold.
        m_Bold = Math.Max(m_Bold - 1, 0);
        return true;
    }

    private static bool Pop<T>(List<T> list)
    {
        // A closing tag with nothing open changes nothing and still doesn't show.
        if (list.Count > 0)
            list.RemoveAt(list.Count - 1);
        return true;
    }
}
