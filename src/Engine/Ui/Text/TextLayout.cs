using System.Runtime.InteropServices;

namespace Tumbrix.Engine;

/// <summary>The letters of a text, shrunk and broken into lines for a width. Lengths are in parts of the text's letter size.</summary>
internal sealed class TextLayout
{
    /// <summary>A label that may shrink goes down to this before it breaks a word.</summary>
    private const float LeastForAWord = 0.55f;

    /// <summary>Leeway, so that rounding doesn't push a last letter into the next line.</summary>
    private const float Hair = 0.01f;

    private static readonly RichText s_Reader = new();
    private static readonly List<int> s_Order = [];

    private readonly List<Letter> m_Letters = [];
    private readonly List<TextLine> m_Lines = [];
    private float m_FittedWidth = -1;

    public Span<Letter> Letters => CollectionsMarshal.AsSpan(m_Letters);

    public IReadOnlyList<TextLine> Lines => m_Lines;

    /// <summary>Of the longest paragraph, neither shrunk nor broken.</summary>
    public float NaturalWidth { get; private set; }

    /// <summary>The part of its size to which the text had to shrink.</summary>
    public float Scale { get; private set; } = 1;

    public bool BreaksAWord => m_Lines.Skip(1).Any(line => line.First > 0 && !MayEndALine(m_Letters[line.First - 1].Code));

    public void Read(ReadOnlySpan<char> text, Text owner)
    {
        s_Reader.Read(text, owner, m_Letters);
        m_FittedWidth = -1;
        NaturalWidth = 0;
        float width = 0;
        foreach (ref readonly var letter in Letters)
        {
            width = letter.Code == '\n' ? 0 : width + letter.Advance;
            NaturalWidth = MathF.Max(NaturalWidth, width);
        }
    }

    public int CountParagraphs()
    {
        int count = 1;
        foreach (ref readonly var letter in Letters)
            if (letter.Code == '\n')
                count++;
        return count;
    }

    /// <param name="width">In canvas units; 0 sets no limit.</param>
    public void Fit(float width, Text owner)
    {
        if (m_FittedWidth == width)
            return;
        m_FittedWidth = width;
        Scale = 1;
        float room = width > 0 ? width / owner.Size + Hair : float.MaxValue;
        if (NaturalWidth > room)
        {
            Scale = MathF.Max(owner.Shrink, room / NaturalWidth);
            if (owner.Wrap && owner.Shrink < 1)
                Scale = MathF.Min(Scale, MathF.Max(LeastForAWord, room / (LongestWord() + Hair)));
            room /= Scale;
        }
        bool wraps = owner.Wrap && NaturalWidth > room + Hair;
        BreakLines(wraps ? room : float.PositiveInfinity, owner.RightToLeft);
        if (wraps && owner.Align is Align.Top or Align.Center or Align.Bottom)
            EvenOutLines(room, owner.RightToLeft);
    }

    /// <summary>Takes the narrowest room that needs no more lines, so that no word stands alone under a full line.</summary>
    private void EvenOutLines(float room, bool rightToLeft)
    {
        const int Halvings = 5;
        int lines = m_Lines.Count;
        float tooNarrow = MathF.Max(room / 2, LongestWord() + Hair);
        if (tooNarrow >= room)
            return;
        for (int i = 0; i < Halvings; i++)
        {
            float tried = (tooNarrow + room) / 2;
            BreakLines(tried, rightToLeft);
            if (m_Lines.Count > lines)
                tooNarrow = tried;
            else
                room = tried;
        }
        BreakLines(room, rightToLeft);
    }

    /// <summary>A line may end after a blank or a hyphen, and anywhere in scripts that have no blanks.</summary>
    private static bool MayEndALine(int code) => code is ' ' or '-' or '\n' or >= 0x2E80 and < 0xFB00;

    /// <summary>Some languages put a blank before a sign, which must not begin a line.</summary>
    private bool MayEndAfter(int letter) =>
        MayEndALine(m_Letters[letter].Code)
        && !(m_Letters[letter].Code == ' ' && letter + 1 < m_Letters.Count && m_Letters[letter + 1].Code is '!' or '?' or ':' or ';' or '%');

    private float LongestWord()
    {
        float longest = 0,
            word = 0;
        for (int i = 0; i < m_Letters.Count; i++)
        {
            word += m_Letters[i].Advance;
            if (m_Letters[i].Code is not (' ' or '\n'))
                longest = MathF.Max(longest, word);
            if (MayEndAfter(i))
                word = 0;
        }
        return longest;
    }

    private void BreakLines(float room, bool rightToLeft)
    {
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
                AddLine(first, i, rightToLeft);
                first = i + 1;
                used = 0;
                continue;
            }
            if (letter.Code != ' ' && used + letter.Advance > room && i > first)
            {
                bool keepsWord = lastBreak > first;
                int end = keepsWord ? lastBreak : i;
                AddLine(first, end, rightToLeft);
                first = end;
                used = keepsWord ? used - usedToBreak : 0;
            }
            used += letter.Advance;
            if (MayEndAfter(i))
            {
                lastBreak = i + 1;
                usedToBreak = used;
            }
        }
        AddLine(first, m_Letters.Count, rightToLeft);
    }

    private void AddLine(int first, int end, bool rightToLeft)
    {
        while (end > first && m_Letters[end - 1].Code == ' ')
            end--;
        bool turns = rightToLeft;
        for (int i = first; i < end && !turns; i++)
            turns = Reading.IsRightToLeft(m_Letters[i].Code);
        if (turns)
            Reading.Order(m_Letters, first, end, rightToLeft || StartsRightToLeft(), s_Order);
        var letters = Letters;
        float x = 0;
        for (int place = 0; place < end - first; place++)
        {
            ref var letter = ref letters[turns ? s_Order[place] : first + place];
            letter.X = x;
            x += letter.Advance;
        }
        m_Lines.Add(new(x, first, end));
    }

    private bool StartsRightToLeft()
    {
        foreach (ref readonly var letter in Letters)
            if (letter.Sprite is null && letter.Code < 0x10000 && char.IsLetter((char)letter.Code))
                return Reading.IsRightToLeft(letter.Code);
        return false;
    }
}

/// <summary>The letters from <paramref name="First"/> up to, but without, <paramref name="End"/>.</summary>
internal readonly record struct TextLine(float Width, int First, int End);
