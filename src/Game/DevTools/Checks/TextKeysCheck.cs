using System.Text.RegularExpressions;
using Tumbrix.Core;

namespace Tumbrix.DevTools;

/// <summary>
/// Every text that code or content names is in a table. A string counts as a key when it is handed to the translation, directly or as a
/// constant; when a member of the content named "…Key" holds it; or when it begins as other keys do, like "Settings_".
/// </summary>
internal sealed partial class TextKeysCheck : IContentCheck
{
    /// <summary>Stands on a line whose string only looks like a key.</summary>
    private const string Exemption = "// no text";

    public IEnumerable<Fault> Faults()
    {
        var keys = TextTable.All().SelectMany(table => table.Rows).Select(row => row.Key).ToHashSet();
        var families = keys.Select(FamilyOf).OfType<string>().ToHashSet();
        foreach (var file in WrittenLine.OfCode().Concat(WrittenLine.OfContent("*.json")).GroupBy(line => line.File))
        {
            var constants = file.SelectMany(line => TranslatedConstant().Matches(line.Text)).Select(m => m.Groups[1].Value).ToHashSet();
            foreach (var line in file.Where(line => !line.Text.Contains(Exemption)))
            foreach (Match word in Word().Matches(line.Text))
            {
                string key = word.Groups["key"].Value;
                bool isKey =
                    word.Groups["call"].Success
                    || constants.Contains(word.Groups["constant"].Value)
                    || TextMember().IsMatch(word.Groups["member"].Value)
                    || FamilyOf(key) is { } family && families.Contains(family);
                if (isKey && !keys.Contains(key))
                    yield return line.Has($"no table has the text '{key}' (if it is none, end the line with \"{Exemption}\")");
            }
        }
    }

    private static string? FamilyOf(string key) => key.IndexOf('_') is > 0 and var end ? key[..end] : null;

    /// <summary>A whole string of one word, and what it is given to. One that ends in "_" or is added to is only the beginning of a key.</summary>
    [GeneratedRegex("""(?:(?<call>Translation\()|\b(?<constant>\w+) = |"(?<member>\w+)":\s*)?"(?<key>[A-Za-z]\w*[A-Za-z0-9])"(?! \+)""")]
    private static partial Regex Word();

    [GeneratedRegex(@"Translation\((\w+)[,)]")]
    private static partial Regex TranslatedConstant();

    /// <summary>Keys that open or store something are no texts.</summary>
    [GeneratedRegex(@"^(?!Server|Save|Store|Pref)\w+Key$")]
    private static partial Regex TextMember();
}
