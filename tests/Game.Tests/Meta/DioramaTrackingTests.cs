/*
 * Checks what the tracking reports when bricks come in, are built in and finish a base. Progress,
 * manager and timer are put together by hand, with fakes for analytics, config and standing, so
 * nothing else adds transactions. Bricks go through the manager, and the tracking reports arrivals
 * directly but sums up spending through the timer, which Pass has to tick.
 */
using Tumbrix.Core;
using Tumbrix.Meta;
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.Social;

namespace Tumbrix.Tests;

public sealed class DioramaTrackingTests
{
    /// <summary>What came in is reported at once, as far as there was room for it; what was built in is summed up when it has been quiet for two seconds.</summary>
    [Fact]
    public void Bricks_are_reported()
    {
        using var run = Headless.Start();
        var analytics = new FakeAnalytics();
        EconomyTracking.Analytics = analytics;
        var data = new DioramaProgressData();
        var player = new PlayerData { Level = 7 };
        var progression = new ProgressionManager(player);
        // The first base has two segments of 100 bricks, so 200 finish it; the 9999 keep the one
        // after it out of reach.
        var provider = new DioramaConfigProvider(new([new([100, 100], false)], new([9999], true)));
        var diorama = new PlayerDiorama(data, provider, new NullPlayerShields(), progression, new());
        var manager = new DioramaManager(
            data,
            provider,
            diorama,
            new(new()),
            new FakeConfig(new PvpUpdateConfig { MaxAllowedBricksInTheStash = 600 }),
            new()
        );
        var timed = new TimedElementsManager();
        var offers = new Offers();
        using var tracking = new DioramaTracking(
            manager,
            diorama,
            data,
            new(analytics, new()),
            progression,
            timed,
            new FakeStanding(),
            offers,
            new()
        );

        // The stash holds 600: of the 800 only 100 fit, and the last 10 find no room and leave no
        // transaction.
        manager.AddResources(500, EGameLocation.level_end);
        manager.AddResources(800, EGameLocation.level_end);
        manager.AddResources(10, EGameLocation.level_end);
        for (int i = 0; i < 3; i++)
        {
            manager.SpendResources(50);
            Pass(0.5f);
        }
        // Now 1.8 seconds have passed since the last brick, short of the two, so only the arrivals
        // may be there. The next Pass goes beyond it and brings one sum of 3 * 50.
        Pass(1.3f);
        Assert.Equal([(500, 500f), (100, 600)], analytics.Transactions.Select(t => (t.nbUnits, t.balance)));
        Pass(1.5f);
        Assert.Equal(
            (-150, 450f, EGameLocation.diorama),
            (analytics.Transactions[^1].nbUnits, analytics.Transactions[^1].balance, analytics.Transactions[^1].placement)
        );
        Assert.Equal(3, analytics.Transactions.Count);

        player.Level = 9;
        // These 50 make it 200 and finish both the second segment and the base. The event carries
        // the player's level at that moment, 9, and not the 2 gained since the start.
        manager.SpendResources(50);
        Assert.Equal(["diorama_segment_completed", "diorama_segment_completed", "diorama_completed"], analytics.Events.Select(e => e.Name));
        Assert.Equal((0, 9), (analytics.Events[^1].Values!["diorama_index"], analytics.Events[^1].Values!["levels_to_complete"]));

        Assert.Equal("DioramaComplete-0", offers.Tracked);

        void Pass(float seconds)
        {
            for (float t = 0; t < seconds; t += 0.1f)
            {
                run.Frames(1, 0.1f);
                timed.Tick();
            }
        }
    }

    private sealed class Offers : IDezEvoOffersFacade
    {
        public string Tracked { get; private set; } = "";

        public void CustomTracking(string text) => Tracked = text;
    }
}
