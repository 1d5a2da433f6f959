using System.Globalization;
using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>Letters with outline, shadow and gradient. A label shrinks a little before it wraps.</summary>
public sealed class Text : Graphic, IMeasured
{
    /// <summary>So long a text may be for <see cref="Write"/> to need no string.</summary>
    public const int MostWritten = 32;
    private const float CapitalHeight = 0.72f;

    /// <summary>A label that may shrink goes down to this before it breaks a word.</summary>
    private const float LeastForAWord = 0.55f;

    private static readonly RichText s_Reader = new();
    private static readonly List<int> s_Order = [];

    private readonly List<Letter> m_Letters = [];
    private readonly List<(float Width, int First, int End)> m_Lines = [];

    /// <summary>Null while the text is the one in <see cref="m_Written"/>.</summary>
    private string? m_Value = "";
    private ShortText m_Written;
    private int m_WrittenLength;
    private string m_StyleName = "",
        m_Font = "text";
    private float m_Size = 34,
        m_Outline,
        m_Shadow,
        m_Spacing,
        m_LineHeight = 1.15f,
        m_Shrink = 1;
    private Rgba m_OutlineColor = Rgba.Black,
        m_ShadowColor = Rgba.Black;
    private (Rgba Upper, Rgba Lower)? m_Gradient;
    private Align m_Align;
    private bool m_Wrap = true,
        m_Rich = true,
        m_RightToLeft;
    private int m_Shown = int.MaxValue;

    // Layout, and for which width it holds.
    private float m_Natural,
        m_LaidWidth = -1,
        m_Scale = 1;
    private bool m_IsRead;
    private int m_AtlasVersion = -1,
        m_AskedVersion = -1;

    public Text() => CatchesHits = false;

    public string Value
    {
        get => m_Value ??= new(Shows);
        set
        {
            value ??= "";
            // An equal text is kept too: whoever translates the label knows a text by its identity.
            bool differs = !Shows.SequenceEqual(value);
            m_Value = value;
            if (differs)
                Reread();
        }
    }

    /// <summary>Shows a whole number; the same one again costs nothing.</summary>
    public long Number
    {
        get => long.TryParse(Shows, NumberStyles.Integer | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out long n) ? n : 0;
        set
        {
            Span<char> digits = stackalloc char[MostWritten];
            value.TryFormat(digits, out int count, default, CultureInfo.InvariantCulture);
            Write(digits[..count]);
        }
    }

    private ReadOnlySpan<char> Shows => m_Value is null ? m_Written[..m_WrittenLength] : m_Value;

    /// <summary>For what changes all the time, such as a countdown: a short text is shown without a string being made.</summary>
    public void Write(ReadOnlySpan<char> text)
    {
        bool differs = !Shows.SequenceEqual(text);
        m_Value = text.TryCopyTo(m_Written) ? null : new(text);
        m_WrittenLength = text.Length;
        if (differs)
            Reread();
    }

    /// <summary>Only this many letters show; pictures count as one, tags not at all.</summary>
    public int Shown
    {
        get => m_Shown;
        set
        {
            if (m_Shown == value)
                return;
            m_Shown = value;
            Redraw();
        }
    }

    /// <summary>How many letters there are to show.</summary>
    public int Length
    {
        get
        {
            Read();
            return m_Letters.Count;
        }
    }

    // Look

    /// <summary>Takes over everything that the named style says.</summary>
    public string Style
    {
        get => m_StyleName;
        set
        {
            m_StyleName = value;
            var s = StyleSheet.Current.Text(value);
            m_Font = s.Font;
            m_Size = s.Size;
            m_Spacing = s.Spacing;
            m_LineHeight = s.LineHeight;
            m_Shrink = s.Shrink;
            m_Wrap = s.Wrap;
            m_Align = s.Align;
            m_Outline = s.Outline;
            m_OutlineColor = s.OutlineColor;
            m_Shadow = s.Shadow;
            m_ShadowColor = s.ShadowColor;
            m_Gradient = s.Lower is { } lower ? (s.Color, lower) : null;
            Color = s.Lower is null ? s.Color : Rgba.White;
            Reread();
        }
    }

    public string Font
    {
        get => m_Font;
        set
        {
            if (m_Font == value)
                return;
            m_Font = value;
            Reread();
        }
    }

    public float Size
    {
        get => m_Size;
        set
        {
            if (m_Size == value)
                return;
            m_Size = value;
            Reread();
        }
    }

    /// <summary>Width of the outline, as a part of the letter size; up to 0.14.</summary>
    public float Outline
    {
        get => m_Outline;
        set
        {
            if (m_Outline == value)
                return;
            m_Outline = value;
            Redraw();
        }
    }

    public Rgba OutlineColor
    {
        get => m_OutlineColor;
        set
        {
            if (m_OutlineColor == value)
                return;
            m_OutlineColor = value;
            Redraw();
        }
    }

    /// <summary>How far below the letters their shadow lies, as a part of the letter size.</summary>
    public float Shadow
    {
        get => m_Shadow;
        set
        {
            if (m_Shadow == value)
                return;
            m_Shadow = value;
            Redraw();
        }
    }

    public Rgba ShadowColor
    {
        get => m_ShadowColor;
        set
        {
            if (m_ShadowColor == value)
                return;
            m_ShadowColor = value;
            Redraw();
        }
    }

    /// <summary>Two colours by the name that the style sheet gives them; empty: none.</summary>
    public string Gradient
    {
        set
        {
            m_Gradient = value.Length == 0 ? null : StyleSheet.Current.Gradient(value);
            Redraw();
        }
    }

    public Align Align
    {
        get => m_Align;
        set
        {
            if (m_Align == value)
                return;
            m_Align = value;
            Redraw();
        }
    }

    /// <summary>Between the letters, as a part of their size.</summary>
    public float Spacing
    {
        get => m_Spacing;
        set
        {
            if (m_Spacing == value)
                return;
            m_Spacing = value;
            Reread();
        }
    }

    public bool Wrap
    {
        get => m_Wrap;
        set
        {
            if (m_Wrap == value)
                return;
            m_Wrap = value;
            Reread();
        }
    }

    /// <summary>The least part of its size to which it shrinks where there is too little room; 1: never.</summary>
    public float Shrink
    {
        get => m_Shrink;
        set
        {
            if (m_Shrink == value)
                return;
            m_Shrink = value;
            Reread();
        }
    }

    /// <summary>Understands tags. Off for names that people typed: they show as they are.</summary>
    public bool Rich
    {
        get => m_Rich;
        set
        {
            if (m_Rich == value)
                return;
            m_Rich = value;
            Reread();
        }
    }

    /// <summary>Lines begin on the right; otherwise the first letter decides.</summary>
    public bool RightToLeft
    {
        get => m_RightToLeft;
        set
        {
            if (m_RightToLeft == value)
                return;
            m_RightToLeft = value;
            Reread();
        }
    }

    /// <summary>The pictures that tags name by number; without them those of the style sheet.</summary>
    public IReadOnlyList<Sprite>? Sprites { get; set; }

    /// <summary>What it takes on one line, in canvas units.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            Read();
            return new(m_Natural * m_Size, CountBreaks() * m_LineHeight * m_Size);
        }
    }

    /// <summary>The width of the first letters on one line, in canvas units.</summary>
    internal float WidthOf(int letters)
    {
        Read();
        float width = 0;
        foreach (ref readonly var letter in Letters[..Math.Clamp(letters, 0, m_Letters.Count)])
            width += letter.Advance;
        return width * m_Size;
    }

    internal int LineCount => m_Lines.Count;

    /// <summary>A word was too long for a line of its own.</summary>
    internal bool BreaksAWord => m_Lines.Skip(1).Any(line => line.First > 0 && !MayEndALine(m_Letters[line.First - 1].Code));

    /// <summary>The box around its capitals, in its node.</summary>
    internal (Vector2 Min, Vector2 Max) Ink
    {
        get
        {
            var (min, max) = Rect.Bounds;
            Lay(max.X - min.X);
            float size = m_Size * m_Scale;
            var block = new Vector2(m_Lines.Max(line => line.Width), m_Lines.Count * m_LineHeight) * size;
            var corner = min + (max - min - block) * m_Align.Point();
            var air = new Vector2(0, (m_LineHeight - CapitalHeight) * size / 2);
            return (corner + air, corner + block - air);
        }
    }

    internal Sprite? SpriteAt(int index) =>
        Sprites is not null ? Sprites.ElementAtOrDefault(index)
        : StyleSheet.Current.Sprites.ElementAtOrDefault(index) is { } name ? Content.Sprite(name)
        : null;

    internal override void OnAdded()
    {
        base.OnAdded();
        Rect.Content ??= this;
    }

    // Layout

    private void Reread()
    {
        m_IsRead = false;
        m_LaidWidth = -1;
        Node?.Rect.ContentChanged();
    }

    private void Read()
    {
        if (m_IsRead)
            return;
        m_IsRead = true;
        s_Reader.Read(Shows, this, m_Letters);
        m_Natural = 0;
        float width = 0;
        foreach (ref readonly var letter in Letters)
        {
            if (letter.Code == '\n')
            {
                width = 0;
                continue;
            }
            width += letter.Advance;
            m_Natural = MathF.Max(m_Natural, width);
        }
        m_AtlasVersion = m_AskedVersion = -1;
    }

    private Span<Letter> Letters => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(m_Letters);

    private int CountBreaks()
    {
        int lines = 1;
        foreach (ref readonly var letter in Letters)
            if (letter.Code == '\n')
                lines++;
        return lines;
    }

    Want IMeasured.Measure(int axis)
    {
        Read();
        if (m_Letters.Count == 0)
            return default;
        if (axis == 0)
        {
            // Rounded up, so that a text which gets exactly this has room for itself.
            float width = MathF.Ceiling(m_Natural * m_Size);
            return new(m_Wrap ? MathF.Min(width, m_Size * 3) : width * m_Shrink, width);
        }
        Lay(Rect.SizeNow.X);
        float height = m_Lines.Count * m_LineHeight * m_Size * m_Scale;
        return new(height, height);
    }

    private void Lay(float width)
    {
        Read();
        if (m_LaidWidth == width)
            return;
        m_LaidWidth = width;
        m_Scale = 1;
        float room = width > 0 ? width / m_Size + 0.01f : float.MaxValue;
        bool breaks = false;
        if (m_Natural > room)
        {
            m_Scale = MathF.Max(m_Shrink, room / m_Natural);
            if (m_Wrap && m_Shrink < 1)
                m_Scale = MathF.Min(m_Scale, MathF.Max(LeastForAWord, room / LongestWord()));
            room /= m_Scale;
            breaks = m_Wrap && m_Natural > room + 0.01f;
        }
        m_Lines.Clear();
        int first = 0,
            lastBreak = -1;
        float used = 0,
            usedToBreak = 0;
        for (int i = 0; i < m_Letters.Count; i++)
        {
            var letter = m_Letters[i];
            if (letter.Code == '\n')
            {
                AddLine(first, i);
                first = i + 1;
                lastBreak = -1;
                used = 0;
                continue;
            }
            if (breaks && letter.Code != ' ' && used + letter.Advance > room && i > first)
            {
                int end = lastBreak > first ? lastBreak : i;
                float rest = lastBreak > first ? used - usedToBreak : 0;
                AddLine(first, end);
                first = end;
                lastBreak = -1;
                used = rest;
            }
            used += letter.Advance;
            if (MayEndALine(letter.Code))
                (lastBreak, usedToBreak) = (i + 1, used);
        }
        AddLine(first, m_Letters.Count);
    }

    /// <summary>A line may end after a blank, and anywhere in scripts that have none.</summary>
    private static bool MayEndALine(int code) => code is ' ' or '-' or '\n' or >= 0x2E80 and < 0xFB00;

    private float LongestWord()
    {
        float longest = 0,
            word = 0;
        foreach (ref readonly var letter in Letters)
        {
            if (letter.Code is not (' ' or '\n'))
                longest = MathF.Max(longest, word += letter.Advance);
            if (MayEndALine(letter.Code))
                word = 0;
        }
        // A hair more, so that rounding doesn't push its last letter over.
        return longest + 0.01f;
    }

    private void AddLine(int first, int end)
    {
        int shownEnd = end;
        while (shownEnd > first && m_Letters[shownEnd - 1].Code == ' ')
            shownEnd--;
        bool turns = m_RightToLeft;
        for (int i = first; i < shownEnd && !turns; i++)
            turns = Reading.IsRightToLeft(m_Letters[i].Code);
        var letters = Letters;
        float x = 0;
        if (turns)
        {
            Reading.Order(m_Letters, first, shownEnd, m_RightToLeft || StartsRightToLeft(), s_Order);
            foreach (int i in s_Order)
            {
                (letters[i].X, letters[i].Line) = (x, m_Lines.Count);
                x += letters[i].Advance;
            }
        }
        else
            for (int i = first; i < shownEnd; i++)
            {
                (letters[i].X, letters[i].Line) = (x, m_Lines.Count);
                x += letters[i].Advance;
            }
        m_Lines.Add((x, first, shownEnd));
    }

    private bool StartsRightToLeft()
    {
        foreach (ref readonly var letter in Letters)
            if (letter.Sprite is null && letter.Code < 0x10000 && char.IsLetter((char)letter.Code))
                return Reading.IsRightToLeft(letter.Code);
        return false;
    }

    // Drawing

    internal override void Paint(ref Brush brush)
    {
        var (min, max) = Rect.Bounds;
        Lay(max.X - min.X);
        if (m_Letters.Count == 0 || m_Shown <= 0)
            return;
        FindPictures();
        float size = m_Size * m_Scale,
            height = m_LineHeight * size;
        var font = Fonts.File(Fonts.Number(m_Font));
        var align = m_Align.Point();
        float top = max.Y - (max.Y - min.Y - m_Lines.Count * height) * (1 - align.Y);
        float baseline = top - (height - (font.Ascent + font.Descent) * size) / 2 - font.Ascent * size;
        // Three passes, so that no outline covers a neighbour's face.
        for (
            int pass =
                m_Shadow > 0 ? 0
                : m_Outline > 0 ? 1
                : 2;
            pass < 3;
            pass++
        )
        {
            if (pass == 1 && m_Outline <= 0)
                continue;
            for (int l = 0; l < m_Lines.Count; l++)
            {
                var line = m_Lines[l];
                var start = new Vector2(min.X + (max.X - min.X - line.Width * size) * align.X, baseline - l * height);
                if (pass == 0)
                    start.Y -= m_Shadow * size;
                for (int i = line.First; i < Math.Min(line.End, m_Shown); i++)
                    PaintLetter(ref brush, in Letters[i], start, size, pass);
            }
        }
    }

    private void PaintLetter(ref Brush brush, in Letter letter, Vector2 start, float size, int pass)
    {
        var at = start + new Vector2(letter.X * size, 0);
        if (letter.Sprite is not null)
        {
            if (pass == 2)
                brush.Picture(
                    letter.Sprite,
                    at + new Vector2(0.03f, -0.2f) * size,
                    at + new Vector2(1.09f, 0.86f) * size,
                    new(0, 0, 1, 1),
                    new(1, 1, 1, Color.A),
                    new(1, 1, 1, Color.A),
                    0,
                    1
                );
            return;
        }
        var glyph = letter.Picture;
        if (glyph.IsBlank)
            return;
        float own = size * letter.Size;
        Vector2 min = at + glyph.Min * own,
            max = at + glyph.Max * own;
        if (pass < 2)
        {
            var dark = pass == 0 ? m_ShadowColor : m_OutlineColor;
            dark = dark.WithAlpha(dark.A * Color.A);
            brush.Letter(min, max, glyph.Source, m_Outline * GlyphAtlas.GrowPerEm / letter.Size, dark, dark);
            return;
        }
        Rgba top = Color,
            foot = Color;
        if (letter.Color is { } tagged)
            (top, foot) = (tagged.WithAlpha(tagged.A * Color.A), (letter.Lower ?? tagged).WithAlpha(tagged.A * Color.A));
        else if (m_Gradient is { } g)
            (top, foot) = (Color * g.Upper, Color * g.Lower);
        // A gradient runs over the height of a capital, whatever the letter's own box is.
        var upper = top == foot ? top : Rgba.Lerp(foot, top, Num.Clamp01(glyph.Max.Y / CapitalHeight));
        var lower = top == foot ? top : Rgba.Lerp(foot, top, Num.Clamp01(glyph.Min.Y / CapitalHeight));
        brush.Letter(min, max, glyph.Source, 0, upper, lower);
    }

    /// <summary>Lets the atlas make all missing letters of all texts in one go, before the first is drawn.</summary>
    internal void AskForPictures()
    {
        Read();
        if (m_AskedVersion == GlyphAtlas.Version)
            return;
        m_AskedVersion = GlyphAtlas.Version;
        foreach (ref readonly var letter in Letters)
            if (letter is { Sprite: null, Code: not '\n' })
                GlyphAtlas.Ask(letter.Font, letter.Code);
    }

    private void FindPictures()
    {
        if (m_AtlasVersion == GlyphAtlas.Version)
            return;
        foreach (ref var letter in Letters)
            if (letter is { Sprite: null, Code: not '\n' })
                letter.Picture = GlyphAtlas.Find(letter.Font, letter.Code);
        m_AtlasVersion = GlyphAtlas.Version;
    }

    [InlineArray(MostWritten)]
    private struct ShortText
    {
        private char m_First;
    }
}

public sealed partial class Builder
{
    public Builder Text(
        out Text text,
        string style = "body",
        Action<Text>? values = null,
        Vector2? size = null,
        Vector2? at = null,
        Align? pin = null,
        [CallerArgumentExpression(nameof(text))] string name = ""
    )
    {
        text = AddPlaced<Text>(
            name,
            t =>
            {
                t.Style = style;
                values?.Invoke(t);
            },
            size,
            at,
            pin
        );
        return this;
    }

    public Builder Text(string style, string value, Vector2? size = null, Vector2? at = null, Align? pin = null) =>
        Text(out _, style, t => t.Value = value, size, at, pin, "");
}
