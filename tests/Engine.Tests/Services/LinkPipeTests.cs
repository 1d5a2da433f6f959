using System.Collections.Concurrent;

namespace Tumbrix.Engine.Tests;

public sealed class LinkPipeTests
{
    [Fact]
    public void Links_reach_the_game_of_their_data_folder_as_long_as_it_runs()
    {
        string folder = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString("N"));
        using var received = new BlockingCollection<string>();
        using (new LinkPipe(folder, received.Add))
        {
            foreach (string link in (string[])["tumbrix://shop", "tumbrix://home/widgets/ä"])
            {
                Assert.True(SpinWait.SpinUntil(() => LinkPipe.HandOver(folder + Path.DirectorySeparatorChar, link), TimeSpan.FromMinutes(1)));
                Assert.True(received.TryTake(out string? heard, TimeSpan.FromMinutes(1)));
                Assert.Equal(link, heard);
            }
            Assert.False(LinkPipe.HandOver(folder + "-other", "tumbrix://shop"));
        }
        Assert.False(LinkPipe.HandOver(folder, "tumbrix://shop"));
    }
}
