using System.Text.RegularExpressions;

namespace Tumbrix.DevTools;

/// <summary>
/// Every model, picture, effect, material and look is named by the code or by other content. A name that is put together while the game runs
/// can't be followed, so all files that begin as it does are given the benefit of the doubt.
/// </summary>
internal sealed partial class UnusedArtCheck : IContentCheck
{
    private static readonly string[] s_Folders = ["models", "pictures", "icons", "fx", "materials", "looks"];

    public IEnumerable<Fault> Faults()
    {
        var code = WrittenLine.OfCode().Concat(WrittenLine.OfCode("src/Engine")).Select(line => line.Text).ToList();
        if (code.Count == 0)
            yield break;
        var written = code.Concat(WrittenLine.OfContent("*.json").Concat(WrittenLine.OfContent("*.csv")).Select(line => line.Text));
        var names = written.SelectMany(line => Name().Matches(line)).Select(m => m.Value).Concat(PropsOfBases()).ToHashSet();
        var beginnings = code.SelectMany(line => Beginning().Matches(line)).Select(m => m.Value).Except(s_Folders.Select(f => f + '/')).ToList();
        bool IsNamed(string name) => names.Contains(name) || beginnings.Exists(b => name.StartsWith(b, StringComparison.Ordinal));

        foreach (string folder in s_Folders)
        foreach (string file in FilesIn(folder, "*"))
        {
            string name = Variant().Replace(Path.ChangeExtension(file, null), "");
            if (!IsNamed(name) && !IsNamed($"{folder}/{name}") && !IsNamed($"{folder}/{Path.ChangeExtension(file, null)}"))
                yield return new($"content/{folder}/{file}", 0, "nothing uses it: delete it, and what makes it under art/");
        }
    }

    /// <summary>The ground of a base names the models that stand on it by its nodes, as in "tree-mint@3".</summary>
    private static IEnumerable<string> PropsOfBases() =>
        from file in FilesIn("models", "base-*.toy")
        where !Variant().IsMatch(Path.ChangeExtension(file, null))
        from node in ModelFile.Load(Content.PathOf("models/" + file)).Nodes
        select node.Name.Split('@')[0];

    private static IEnumerable<string> FilesIn(string folder, string pattern) =>
        Directory.Exists(Content.PathOf(folder))
            ? Directory
                .EnumerateFiles(Content.PathOf(folder), pattern, SearchOption.AllDirectories)
                .Select(path => Path.GetRelativePath(Content.PathOf(folder), path).Replace('\\', '/'))
                .Where(file => !file.EndsWith(".md", StringComparison.Ordinal))
                .Order(StringComparer.Ordinal)
            : [];

    /// <summary>A whole string, or an icon in a text, as in "&lt;sprite name=coin&gt;".</summary>
    [GeneratedRegex("""(?<=["=])[a-z][\w/-]*(?=[">])""")]
    private static partial Regex Name();

    /// <summary>The fixed part of $"digit-{n}" or of "icons/medal-" + metal.</summary>
    [GeneratedRegex("""(?<=")[a-z][\w/-]*[-/](?=\{|" \+)""")]
    private static partial Regex Beginning();

    /// <summary>Endings that the game adds to a name: a coarse twin, a stage of damage, an open chest.</summary>
    [GeneratedRegex("(-cracked|-broken|-rubble|-open)(-far)?$|(-far)+$")]
    private static partial Regex Variant();
}
