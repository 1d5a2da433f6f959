/*
 * Checks that a link handed over reaches the receiver of the LinkPipe opened for the same data
 * folder, and that HandOver returns false when no game has taken it. Two tests name their folder
 * with a new Guid, so that pipes of parallel runs don't meet; the third goes through App in a
 * headless run.
 */
using System.Collections.Concurrent;

namespace Tumbrix.Engine.Tests;

public sealed class LinkPipeTests
{
    [Fact]
    public void Links_reach_the_game_of_their_data_folder_as_long_as_it_runs()
    {
        string folder = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString("N"));
        using var received = new BlockingCollection<string>();
        using (new LinkPipe(folder, link =>
            {
                received.Add(link);
                return Task.CompletedTask;
            }))
        {
            foreach (string link in (string[])["tumbrix://shop", "tumbrix://home/widgets/ä"])
            {
                // The first tries may come before the pipe listens, hence the retries. The added
                // separator must not make it another folder.
                Assert.True(SpinWait.SpinUntil(() => LinkPipe.HandOver(folder + Path.DirectorySeparatorChar, link), TimeSpan.FromMinutes(1)));
                Assert.True(received.TryTake(out string? heard, TimeSpan.FromMinutes(1)));
                Assert.Equal(link, heard);
            }
            Assert.False(LinkPipe.HandOver(folder + "-other", "tumbrix://shop"));
        }
        Assert.False(LinkPipe.HandOver(folder, "tumbrix://shop"));
    }

    [Fact]
    public async Task A_game_that_closes_meanwhile_has_taken_nothing()
    {
        string folder = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString("N"));
        // Without this option the test could go on inside SetResult, and so dispose the pipe from
        // within its own receiver.
        var heard = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        var closing = new LinkPipe(folder, _ =>
        {
            heard.SetResult();
            // This task never ends, so the link is heard but not yet accepted when the pipe
            // closes.
            return new TaskCompletionSource().Task;
        });
        var handingOver = Task.Run(() =>
        {
            bool isTaken = false;
            while (!heard.Task.IsCompleted)
                isTaken |= LinkPipe.HandOver(folder, "");
            return isTaken;
        });
        await heard.Task;
        closing.Dispose();
        Assert.False(await handingOver);
    }

    [Fact]
    public void A_start_that_comes_with_the_last_frame_has_reached_no_game()
    {
        using var run = Headless.Start();
        var reached = App.ReceiveLink("");
        App.Quit();
        run.Frames();
        Assert.True(reached.IsCanceled);
    }
}
