/*
 * Opens each showcase by its name, waits for its scene, lets it run for 75 frames more and closes
 * it, while logged errors are gathered. The list outlives the run, so errors while closing count
 * too.
 */
using Tumbrix.Shell;

namespace Tumbrix.Tests;

public sealed class EverySceneTests
{
    public static TheoryData<string> Names
    {
        get
        {
            // Scenes are found among the classes that are loaded.
            _ = typeof(Shell.GameStart).Assembly.GetName();
            return [.. Showcases.Names];
        }
    }

    [Theory, MemberData(nameof(Names))]
    public void It_opens_runs_and_closes_without_an_error(string name)
    {
        var errors = new List<string>();
        using (var run = Headless.Start(seed: 1))
        {
            Log.Handler = line =>
            {
                if (line.Kind >= LogKind.Error)
                    errors.Add($"{line.Text}\n{line.Stack}");
            };
            Assert.True(Showcases.Open(name, GameStart.Run));
            // A prepared player is made first.
            for (int i = 0; i < 5000 && errors.Count == 0 && !IsUp(name); i++)
                run.Frames();
            // With errors the wait ends early and this passes, so that the last assertion can show
            // them instead of just saying that no scene came up.
            Assert.True(errors.Count > 0 || IsUp(name), "The scene does not come up.");
            run.Frames(75);
        }
        Assert.True(errors.Count == 0, string.Join('\n', errors.Distinct()));
    }

    /// <summary>The scene of a file is named after its folder.</summary>
    private static bool IsUp(string name) =>
        Enumerable.Range(0, Scenes.Count).Any(i => name.StartsWith(Scenes.At(i)!.Name, StringComparison.Ordinal));
}
