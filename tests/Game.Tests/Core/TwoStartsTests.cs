/*
 * Starts the built game as a process and checks by exit code, pipe and lock who may use a data
 * folder. In two tests the test process holds the lock and so plays the first game; in the third
 * it is the newcomer. Each test has a folder of its own, which Dispose deletes after the test has
 * let go of its locks.
 */
using System.Collections.Concurrent;
using System.Diagnostics;

namespace Tumbrix.Tests;

/// <summary>The built game beside another one, on the same data folder.</summary>
public sealed class TwoStartsTests : IDisposable
{
    private static readonly TimeSpan s_Patience = TimeSpan.FromMinutes(1);

    private readonly string m_Folder = Directory.CreateTempSubdirectory("tumbrix").FullName;

    public void Dispose() => Directory.Delete(m_Folder, recursive: true);

    [Theory, InlineData(""), InlineData("tumbrix://shop")]
    public void A_second_start_reports_to_the_first_and_ends(string link)
    {
        // The pipe may call its handler on another thread, so the test waits on a blocking
        // collection.
        using var received = new BlockingCollection<string>();
        using var first = FolderLock.TryTake(m_Folder);
        using var pipe = new LinkPipe(m_Folder, heard =>
        {
            received.Add(heard);
            return Task.CompletedTask;
        });

        // A start without a link reports too, with an empty text.
        using var second = Start(link.Length > 0 ? ["--data", m_Folder, link] : ["--data", m_Folder]);

        Assert.True(second.WaitForExit(s_Patience));
        Assert.Equal(0, second.ExitCode);
        Assert.True(received.TryTake(out string? heard, s_Patience));
        Assert.Equal(link, heard);
        // It has written nothing beside the first one's lock.
        Assert.Single(Directory.GetFiles(m_Folder));
    }

    [Fact]
    public void A_journey_does_not_pass_unplayed()
    {
        // An ordinary second start ends with 0. A journey must not, or one that was never played
        // would look like a success.
        using var game = FolderLock.Take(m_Folder);
        using var journey = Start(["--data", m_Folder, "--journey", WriteJourney("wait 1"), "--no-window"]);
        Assert.True(journey.WaitForExit(s_Patience));
        Assert.NotEqual(0, journey.ExitCode);
    }

    [Fact]
    public void A_game_that_was_killed_keeps_nobody_away()
    {
        using var game = Start(["--data", m_Folder, "--journey", WriteJourney("wait 1000000"), "--no-window"]);
        // The server folder shows that the game has come far enough to hold the lock.
        Assert.True(SpinWait.SpinUntil(() => Directory.Exists(Path.Combine(m_Folder, "server")), s_Patience));
        Assert.Null(FolderLock.TryTake(m_Folder));

        game.Kill();
        // Kill does not wait, and the process has no chance to clean up, so the lock must come
        // free with its end.
        game.WaitForExit();

        using var next = FolderLock.TryTake(m_Folder);
        Assert.NotNull(next);
    }

    private string WriteJourney(string line)
    {
        string file = Path.Combine(m_Folder, "journey.txt");
        File.WriteAllText(file, line);
        return file;
    }

    private static Process Start(string[] arguments) => Process.Start(Path.Combine(AppContext.BaseDirectory, "Tumbrix"), arguments);
}
