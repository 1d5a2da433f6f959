/*
 * Reads the lines of the code for names after "Tumbrix." and holds each folder under src/Game to
 * the parts that it may use.
 */
using System.Text.RegularExpressions;
using Tumbrix.DevTools;

namespace Tumbrix.Tests;

public partial class FoldersTests
{
    /// <summary>A showcase opens its component in the middle of the whole game.</summary>
    [Fact]
    public void Core_uses_no_feature_and_no_feature_uses_the_shell()
    {
        var uses = WrittenLine.OfCode().Select(line => (line, Name: Name().Match(line.Text).Groups[1].Value)).Where(use => use.Name != "").ToList();
        // A search that finds nothing would pass the check below, so one use that must exist is
        // looked for first.
        Assert.Contains(uses, use => use.line.File.StartsWith("src/Game/Shell/", StringComparison.Ordinal) && use.Name == "Battle");
        // The third part of src/Game/Shell/X.cs is Shell. Features may use each other here.
        var wrong = uses.Where(use =>
            use.line.File.Split('/')[2] switch
            {
                "Core" => use.Name is not ("Core" or "Engine"),
                "Shell" or "Program.cs" => false,
                _ => use.Name == "Shell" && !use.line.File.Contains("Showcase", StringComparison.Ordinal),
            }
        );
        Assert.Empty(wrong.Select(use => $"{use.line.File}({use.line.Number}): {use.line.Text}"));
    }

    [GeneratedRegex(@"\bTumbrix\.(\w+)")]
    private static partial Regex Name();
}
