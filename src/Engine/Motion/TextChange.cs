namespace Tumbrix.Engine;

internal sealed class TextChange(Text text, string to, bool scramble) : Change(text)
{
    private string m_From = "";
    /// <summary>
    /// No count of letters is -1, so the first Set writes even when no letter is due yet.
    /// </summary>
    private int m_Letters,
        m_Written = -1;

    public override void Begin()
    {
        m_From = text.Value;
        m_Letters = RichText.CountLetters(to);
    }

    public override void Set(float part)
    {
        if (part == 1)
        {
            text.Value = to;
            return;
        }
        // An ease may leave 0 to 1, and the count must not.
        int written = Math.Clamp((int)(part * m_Letters), 0, m_Letters);
        // Scrambled text goes on, for its digits change at every call.
        if (written == m_Written && !scramble)
            return;
        m_Written = written;
        string begun = to[..RichText.EndOf(to, written)];
        // Halfway to a word of five letters, two are written; the old text follows from its third
        // letter, or three digits do.
        text.Value = scramble ? begun + Digits(m_Letters - written) : begun + m_From[RichText.EndOf(m_From, written)..];
    }

    // Only seen: it must not change what a seed gives the game.
    private static string Digits(int count) => string.Create(count, 0, (span, _) =>
        {
            foreach (ref char c in span)
                c = (char)('0' + Random.Shared.Next(10));
        });
}
