/*
 * Goes through the text tables one after another and yields at most one fault for each row. The
 * header is compared first, because the texts of a row are matched to languages by position alone.
 * One dictionary of keys is shared by all the tables, so a key used twice is found across files as
 * well as within one.
 */
using System.Text.RegularExpressions;
using Tumbrix.Core;

namespace Tumbrix.DevTools;

/// <summary>Every text is in one table, in all languages, each with the same places for its arguments.</summary>
internal sealed partial class TextTablesCheck : IContentCheck
{
    private static readonly string[] s_Languages = ["EN", "DE", "ES", "FR", "ID", "IT", "PT"];

    public IEnumerable<Fault> Faults()
    {
        var homes = new Dictionary<string, string>();
        foreach (var table in TextTable.All())
        {
            string file = "content/" + table.File;
            if (!table.LanguageCodes.SequenceEqual(s_Languages))
            {
                yield return new(file, 1, $"the columns must be key,{string.Join(',', s_Languages)}");
                continue;
            }
            string[] lines = Content.Text(table.File).Split('\n');
            // The first row with a key claims it. A later one is reported as a duplicate without a
            // look at its texts, and the search from the end points to the last such line.
            foreach (var (key, texts) in table.Rows)
                if ((homes.TryAdd(key, file) ? ProblemOf(texts) : $"is in {homes[key]} too") is { } problem)
                    yield return new(
                        file,
                        Array.FindLastIndex(lines, l => l.StartsWith(key + ',', StringComparison.Ordinal)) + 1,
                        $"'{key}' {problem}"
                    );
        }
    }

    /// <summary>
    /// The order matters: rows with a text missing return before the places are compared, so
    /// texts[i] can't run past the end of a short row.
    /// </summary>
    private static string? ProblemOf(IReadOnlyList<string> texts)
    {
        if (texts.Count > s_Languages.Length)
            return "has too many columns: a text with a comma needs quotes";
        if (Languages(i => string.IsNullOrWhiteSpace(texts.ElementAtOrDefault(i))) is { Length: > 0 } missing)
            return $"has no text in {missing}";
        if (Languages(i => !Places(texts[i]).SetEquals(Places(texts[0]))) is { Length: > 0 } different)
            return $"has other places for its arguments in {different} than in English";
        return null;
    }

    private static string Languages(Func<int, bool> test) => string.Join(", ", s_Languages.Where((_, i) => test(i)));

    /// <summary>
    /// Only the brace and number count, as a set: "{0:N0} of {1}" and "{1}: {0}" both give "{0" and
    /// "{1", so languages may reorder, repeat or format arguments.
    /// </summary>
    private static HashSet<string> Places(string text) => [.. Place().Matches(text).Select(m => m.Value)];

    [GeneratedRegex(@"\{\d+")]
    private static partial Regex Place();
}
