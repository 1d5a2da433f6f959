/*
 * Tests how DlcDownload asks, retries and finishes, with a component running it and time passing
 * through run.Frames at 0.02 s a frame. Host gets the local delivery by injection; Silent takes
 * the delivery's place where the size has to stay unknown.
 */
using Tumbrix.Core;

namespace Tumbrix.Tests;

public sealed class DownloadTests
{
    private sealed class Host : Component
    {
        [Inject]
        public IDelivery Delivery = null!;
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
        // Attempts come at 0, 1 and 3 s, so the 170 frames of 3.4 s hold the first one and both
        // retries. Each logs an error, but OnFailure is raised once for them together.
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
        // It succeeds with the percentage still at 0, as nothing had to be fetched.
        Assert.Equal((true, 0), (download.CompletedSuccessfully, download.PercentageComplete));
    }

    private sealed class Silent : IDelivery
    {
        public int Questions { get; private set; }

        public void AskSize(string label, Action<long?> done)
        {
            // Null at once means that the size is unknown, so the caller has to ask again.
            Questions++;
            done(null);
        }

        public DeliveryDownload Download(string label) => throw new NotSupportedException();

        public void ClearCache() { }
    }

    [Fact]
    public void A_question_without_an_answer_is_repeated_in_peace()
    {
        using var run = Headless.Start();
        var delivery = new Silent();
        // The number of retries is 0 and the question is still repeated, so a missing answer does
        // not count as a failed download.
        run.Create<Host>(b => new LocalServices().Install(b)).Run(new DlcDownload(delivery, "base", new ExponentialBackoff(), 0).Download());
        run.Frames(5 * 50);
        // At once, after one second and after two more.
        Assert.Equal(3, delivery.Questions);
    }
}
