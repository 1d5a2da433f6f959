namespace Tumbrix.Engine;

/// <summary>
/// The pictures of one font's letters. With the first that is wanted, all of ASCII are begun on another core: otherwise the new
/// letters of a screen would be most of what it takes to open.
/// </summary>
internal sealed class Alphabet(FontFile font)
{
    private const int First = ' ',
        Last = '~';

    private readonly Lazy<Task<LetterField[]>> m_Plain = new(() =>
        Task.Run(() => Enumerable.Range(First, Last - First + 1).Select(code => LetterField.Make(font, code)).ToArray())
    );

    /// <summary>From any thread. It never waits for the other core.</summary>
    public LetterField Of(int code) =>
        m_Plain.Value is { IsCompletedSuccessfully: true } plain && code is >= First and <= Last
            ? plain.Result[code - First]
            : LetterField.Make(font, code);
}
