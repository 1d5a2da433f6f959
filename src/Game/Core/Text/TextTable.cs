/*
 * Loads tables of translated texts from CSV files. All finds the files and hands each to Read,
 * which has Split cut the text into rows, then takes the languages from the first row and a key
 * with its translations from each other row. Translations belong to languages by position, and
 * Read doesn't compare their numbers, so whoever pairs them must mind the shorter list.
 */
using System.Text;

namespace Tumbrix.Core;

/// <summary>
/// A table of texts, as spreadsheets write it: commas between the columns, and quotes around a text that holds
/// commas, lines or, doubled, quotes. The first row names the languages.
/// </summary>
public sealed class TextTable
{
    public required string File { get; init; }

    /// <summary>In upper case, in order of the columns.</summary>
    public required IReadOnlyList<string> LanguageCodes { get; init; }

    public required IReadOnlyList<(string Key, IReadOnlyList<string> Translations)> Rows { get; init; }

    /// <summary>Those under content/texts, in order of their names.</summary>
    public static IEnumerable<TextTable> All() =>
        Directory.Exists(Content.PathOf("texts"))
            ? Directory
                .EnumerateFiles(Content.PathOf("texts"), "*.csv")
                .Order(StringComparer.Ordinal)
                .Select(path => Read($"texts/{Path.GetFileName(path)}"))
            : [];

    public static TextTable Read(string file)
    {
        // Split gives a blank line as a single empty field, which is dropped here. A row always
        // has at least one field, so r[0] exists.
        var rows = Split(Content.Text(file)).Where(r => r.Count > 1 || r[0].Length > 0).ToArray();
        if (rows.Length == 0)
            return new()
            {
                File = file,
                LanguageCodes = [],
                Rows = [],
            };
        // The first cell stands above the keys and names no language.
        string[] languages = [.. rows[0].Skip(1).Select(c => c.Trim().ToUpperInvariant())];
        return new()
        {
            File = file,
            LanguageCodes = languages,
            Rows = [.. rows.Skip(1).Select(r => (r[0], (IReadOnlyList<string>)r[1..]))],
        };
    }

    private static IEnumerable<List<string>> Split(string text)
    {
        var row = new List<string>();
        var field = new StringBuilder();
        bool isQuoted = false;
        for (int i = 0; i < text.Length; i++)
        {
            char c = text[i];
            // Must come before the plain quote case, which would end the quoted part. The extra
            // step skips the second quote of the pair, so "say ""hi""" reads as say "hi".
            if (c == '"' && isQuoted && i + 1 < text.Length && text[i + 1] == '"')
            {
                field.Append('"');
                i++;
            }
            else if (c == '"')
                isQuoted = !isQuoted;
            else if (isQuoted)
                field.Append(c);
            else if (c == ',')
                EndField();
            else if (c == '\n')
            {
                EndField();
                yield return row;
                // A new list instead of a cleared one, because the caller still holds the row just
                // yielded.
                row = [];
            }
            else if (c != '\r')
                field.Append(c);
        }
        // After a final line break nothing is pending, so no extra row comes out; a last line
        // without a break still gets its row below.
        if (field.Length == 0 && row.Count == 0)
            yield break;
        EndField();
        yield return row;

        void EndField()
        {
            row.Add(field.ToString());
            field.Clear();
        }
    }
}
