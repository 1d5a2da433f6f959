using Tumbrix.Core;

namespace Tumbrix.Tests;

public sealed class DownloadTests
{
    private sealed class Host : Component
    {
        [Inject] public IDelivery Delivery = null!;
    }

    [Theory]
    [InlineData(0u, 1, 0.2f)]
    [InlineData(2u, 3, 3.4f)]
    public void A_failed_download_waits_longer_each_time(uint retries, int attempts, float seconds)
    {
        using var run = Headless.Start();
        var errors = new List<string>();
        Log.Handler = line => errors.Add(line.Text);
        Files.Replace("services.json", """{ "delivery": { "size": 9, "fails": true } }""");
        var host = run.Create<Host>(b => new LocalServices().Install(b));
        var download = new DlcDownload(host.Delivery, "base", new ExponentialBackoff(), retries);
        int failures = 0;
        download.OnFailure += () => failures++;
        host.Run(download.Download());
        run.Frames((int)(seconds / 0.02f));
        Assert.Equal((1, attempts, false), (failures, errors.Count, download.CompletedSuccessfully));
    }

    [Fact]
    public void What_is_here_needs_no_download()
    {
        using var run = Headless.Start();
        var host = run.Create<Host>(b => new LocalServices().Install(b));
        var download = new DlcDownload(host.Delivery, "base", new ExponentialBackoff(), 0);
        host.Run(download.Download());
        run.Frames(3);
        Assert.Equal((true, 0), (download.CompletedSuccessfully, download.PercentageComplete));
    }
}
