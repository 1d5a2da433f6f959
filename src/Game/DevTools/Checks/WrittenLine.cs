namespace Tumbrix.DevTools;

/// <summary>A line of the game's code or of its content, for the checks that read what is named there.</summary>
internal readonly record struct WrittenLine(string File, int Number, string Text)
{
    /// <summary>Without comments that have a line to themselves. A game that was shipped without its code has none.</summary>
    public static IEnumerable<WrittenLine> OfCode(string project = "src/Game")
    {
        for (var top = new DirectoryInfo(AppContext.BaseDirectory); top is not null; top = top.Parent)
            if (Path.Combine(top.FullName, project) is var folder && Directory.Exists(folder))
                return Read(folder, project, "*.cs").Where(line => !line.Text.AsSpan().TrimStart().StartsWith("//"));
        return [];
    }

    public static IEnumerable<WrittenLine> OfContent(string pattern) => Read(Content.Folder, "content", pattern);

    public Fault Has(string problem) => new(File, Number, problem);

    private static IEnumerable<WrittenLine> Read(string folder, string shownAs, string pattern) =>
        from path in Directory.EnumerateFiles(folder, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal)
        let file = $"{shownAs}/{Path.GetRelativePath(folder, path).Replace('\\', '/')}"
        from line in System.IO.File.ReadLines(path).Index()
        select new WrittenLine(file, line.Index + 1, line.Item);
}
