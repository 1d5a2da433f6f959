/*
 * Checks the local services as a component gets them: Asker has them injected, and Create installs
 * a LocalServices for it. Tests steer them from outside, by replacing JSON files in the data
 * folder, by moving the clock with Time.ShiftUtc and by telling Audience the level. Answers arrive
 * through callbacks, so frames have to run before a test looks at them. The last test covers
 * DebugPanel, which needs no Asker.
 */
namespace Tumbrix.Engine.Tests;

public class ServiceTests
{
    private sealed class Asker : Component
    {
        [Inject]
        public IPublisher Publisher = null!;

        [Inject]
        public IRemoteConfig Remote = null!;

        [Inject]
        public IAds Ads = null!;

        [Inject]
        public Audience Audience = null!;

        [Inject]
        public IAnalytics Analytics = null!;

        [Inject]
        public IDelivery Delivery = null!;

        [Inject]
        public IReadOnlyList<ISignIn> SignIns = null!;
    }

    public sealed class RaceConfig
    {
        public bool Enabled = true;
        public int Length = 3;
    }

    [Fact]
    public void A_remote_record_has_its_defaults_and_what_the_file_changes()
    {
        using var run = Headless.Start();
        var asker = run.Create<Asker>(b => new LocalServices().Install(b));
        Assert.Equal(3, asker.Remote.Get<RaceConfig>().Length);
        Assert.Empty(asker.Remote.All<RaceConfig>());
        Files.Replace("remote/RaceConfig.json", """[{ "Length": 5 }, { "Enabled": false }]""");
        // Get lays the entries over the defaults in turn: Length 5 comes from the first, Enabled
        // false from the second. All makes one record per entry, so the first keeps Enabled true.
        Assert.Equal((5, false), (asker.Remote.Get<RaceConfig>().Length, asker.Remote.Get<RaceConfig>().Enabled));
        Assert.Equal([true, false], asker.Remote.All<RaceConfig>().Select(c => c.Enabled));
    }

    [Theory]
    [InlineData(89, 1, false, 3)]
    [InlineData(90, 15, true, 3)]
    [InlineData(90, 16, true, 7)]
    [InlineData(0, 31, false, 7)]
    public void Items_count_from_their_level_and_on_their_days(int level, int day, bool isEnabled, int length)
    {
        using var run = Headless.Start();
        var asker = run.Create<Asker>(b => new LocalServices().Install(b));
        Files.Replace(
            "remote/RaceConfig.json",
            """[{ "Enabled": false }, { "When": { "FromLevel": 90 }, "Enabled": true }, { "When": { "Days": [16, 31] }, "Length": "@month" }]"""
        );
        Time.ShiftUtc(new DateTime(2031, 7, day, 12, 0, 0) - Time.Utc);
        asker.Audience.Meet(level);
        // What has opened stays open until the next start.
        Time.ShiftUtc(TimeSpan.FromDays(1));
        // Day 15 has become 16 and still gives 3, day 31 has become 1 August and still gives 7:
        // the choice was made before the shift.
        var record = asker.Remote.Get<RaceConfig>();
        Assert.Equal((isEnabled, length), (record.Enabled, record.Length));
    }

    [Fact]
    public void Videos_run_out_and_come_back_one_by_one()
    {
        using var run = Headless.Start();
        // The hours pass before each round. One video comes back per three hours, up to five: 2
        // hours give none, 1 more gives one, 7 give two. A clock set back gives none, and 3 hours
        // on from there give one.
        foreach (var (hours, videos) in new[] { (0, 5), (2, 0), (1, 1), (7, 2), (1000, 5), (-5000, 0), (3, 1) })
        {
            Time.ShiftUtc(TimeSpan.FromHours(hours));
            // Each round has a new service, so the count has to outlive the object.
            var ads = run.Create<Asker>(b => new LocalServices().Install(b)).Ads;
            int watched = 0;
            for (int i = 0; i < 7; i++)
            {
                ads.ShowRewarded("coins", earned => watched += earned ? 1 : 0);
                run.Frames(2);
            }
            // The hours are compared with themselves just to name the round that fails.
            Assert.Equal((hours, videos), (hours, watched));
        }
    }

    [Fact]
    public void Interstitials_spare_the_new_the_premium_and_who_has_just_seen_one()
    {
        using var run = Headless.Start();
        var asker = run.Create<Asker>(b => new LocalServices().Install(b));
        asker.Audience.Meet(119);
        Assert.Equal(InterstitialState.FirstInterstitialTooEarly, asker.Ads.Interstitial);
        asker.Audience.Meet(120);
        var shown = new List<bool>();
        // After 19 hours it is too soon, after 21 it is not: the last two rounds share one moment
        // and differ only in the premium period.
        foreach (var (hours, isPremium) in new[] { (0, false), (19, false), (2, true), (0, false) })
        {
            Time.ShiftUtc(TimeSpan.FromHours(hours));
            asker.Ads.HasPremiumPeriod = isPremium;
            asker.Ads.ShowInterstitial("home", shown.Add);
            run.Frames(2);
        }
        Assert.Equal([true, false, false, true], shown);
    }

    [Fact]
    public void Answers_come_once_and_in_a_later_frame()
    {
        using var run = Headless.Start();
        var asker = run.Create<Asker>(b => new LocalServices().Install(b));
        var heard = new List<string>();
        asker.Publisher.WhenReady(asker, () => heard.Add("ready"));
        asker.Ads.ShowRewarded("coins", earned => heard.Add($"coins {earned}"));
        asker.SignIns[0].SignIn(result => heard.Add($"{result}"));
        asker.Delivery.AskSize("base", size => heard.Add($"{size} bytes"));
        Assert.Empty(heard);
        run.Frames(5);
        // The answers keep the order of the calls, though they come from different services.
        Assert.Equal(["ready", "coins True", "Cancelled", "0 bytes"], heard);
        Files.Replace("services.json", """{ "ads": { "rewarded": false }, "signIn": { "google": "bob" } }""");
        asker.Ads.ShowRewarded("coins", earned => heard.Add($"coins {earned}"));
        asker.SignIns[0].SignIn(result => heard.Add($"{result}"));
        run.Frames(5);
        Assert.Equal(["coins False", "Success"], heard[4..]);
        Assert.Equal("bob", asker.SignIns[0].Token);
    }

    private sealed class Knobs
    {
        public bool Wins { get; set; }
        public int Level { get; set; } = 2;

        public void Skip() => Level++;
    }

    [Fact]
    public void The_debug_panel_reads_properties_and_methods()
    {
        using var run = Headless.Start();
        var knobs = new Knobs();
        DebugPanel.Add(knobs);
        // Properties come first, then methods; the accessors of the properties are not listed.
        Assert.Equal(["Wins", "Level", "Skip"], DebugPanel.Options.Select(o => o.Name));
        DebugPanel.Options[0].Set!(true);
        // For a method, Set makes the call and needs no value: Level goes from 2 to 3.
        DebugPanel.Options[2].Set!(null);
        Assert.Equal((true, 3), (knobs.Wins, (int)DebugPanel.Options[1].Get()!));
        DebugPanel.Remove(knobs);
        Assert.Empty(DebugPanel.Options);
    }
}
