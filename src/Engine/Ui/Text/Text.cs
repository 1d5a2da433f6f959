using System.Globalization;
using System.Runtime.CompilerServices;

namespace Tumbrix.Engine;

/// <summary>Letters with outline, shadow and gradient. A label shrinks a little before it wraps.</summary>
public sealed partial class Text : Graphic, IMeasured
{
    /// <summary>So long a text may be for <see cref="Write"/> to need no string.</summary>
    public const int MostWritten = 32;
    private const float CapitalHeight = 0.72f;

    private readonly TextLayout m_Layout = new();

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

    private bool m_IsRead;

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
        set => ChangeLook(ref m_Shown, value);
    }

    /// <summary>How many letters there are to show.</summary>
    public int Length
    {
        get
        {
            Read();
            return m_Layout.Letters.Length;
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
        set => ChangeLetters(ref m_Font, value);
    }

    public float Size
    {
        get => m_Size;
        set => ChangeLetters(ref m_Size, value);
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
        set => ChangeLook(ref m_Align, value);
    }

    /// <summary>Between the letters, as a part of their size.</summary>
    public float Spacing
    {
        get => m_Spacing;
        set => ChangeLetters(ref m_Spacing, value);
    }

    public bool Wrap
    {
        get => m_Wrap;
        set => ChangeLetters(ref m_Wrap, value);
    }

    /// <summary>The least part of its size to which it shrinks where there is too little room; 1: never.</summary>
    public float Shrink
    {
        get => m_Shrink;
        set => ChangeLetters(ref m_Shrink, value);
    }

    /// <summary>Understands tags. Off for names that people typed: they show as they are.</summary>
    public bool Rich
    {
        get => m_Rich;
        set => ChangeLetters(ref m_Rich, value);
    }

    /// <summary>Lines begin on the right; otherwise the first letter decides.</summary>
    public bool RightToLeft
    {
        get => m_RightToLeft;
        set => ChangeLetters(ref m_RightToLeft, value);
    }

    /// <summary>The pictures that tags name by number; without them those of the style sheet.</summary>
    public IReadOnlyList<Sprite>? Sprites { get; set; }

    /// <summary>What it takes on one line, in canvas units.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            Read();
            return new(m_Layout.NaturalWidth * m_Size, m_Layout.CountParagraphs() * m_LineHeight * m_Size);
        }
    }

    /// <summary>The width of the first letters on one line, in canvas units.</summary>
    internal float WidthOf(int letters)
    {
        Read();
        float width = 0;
        foreach (ref readonly var letter in m_Layout.Letters[..Math.Clamp(letters, 0, m_Layout.Letters.Length)])
            width += letter.Advance;
        return width * m_Size;
    }

    internal int LineCount => m_Layout.Lines.Count;

    /// <summary>A word was too long for a line of its own.</summary>
    internal bool BreaksAWord => m_Layout.BreaksAWord;

    /// <summary>The box around its capitals, in its node.</summary>
    internal (Vector2 Min, Vector2 Max) Ink
    {
        get
        {
            var (min, max) = Rect.Bounds;
            Lay(max.X - min.X);
            float size = m_Size * m_Layout.Scale;
            var block = new Vector2(m_Layout.Lines.Max(line => line.Width), LineCount * m_LineHeight) * size;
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

    private void ChangeLetters<T>(ref T setting, T value)
    {
        if (EqualityComparer<T>.Default.Equals(setting, value))
            return;
        setting = value;
        Reread();
    }

    // Layout

    private void Reread()
    {
        m_IsRead = false;
        Node?.Rect.ContentChanged();
    }

    private void Read()
    {
        if (m_IsRead)
            return;
        m_IsRead = true;
        m_Layout.Read(Shows, this);
        m_AtlasVersion = m_AskedVersion = -1;
    }

    private void Lay(float width)
    {
        Read();
        m_Layout.Fit(width, this);
    }

    Want IMeasured.Measure(int axis)
    {
        Read();
        if (m_Layout.Letters.IsEmpty)
            return default;
        if (axis == 0)
        {
            // Rounded up, so that a text which gets exactly this has room for itself.
            float width = MathF.Ceiling(m_Layout.NaturalWidth * m_Size);
            return new(m_Wrap ? MathF.Min(width, m_Size * 3) : width * m_Shrink, width);
        }
        Lay(Rect.SizeNow.X);
        float height = LineCount * m_LineHeight * m_Size * m_Layout.Scale;
        return new(height, height);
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
