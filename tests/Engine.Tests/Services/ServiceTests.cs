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
        Assert.Equal((5, true), (asker.Remote.Get<RaceConfig>().Length, asker.Remote.Get<RaceConfig>().Enabled));
        Assert.Equal([true, false], asker.Remote.All<RaceConfig>().Select(c => c.Enabled));
    }

    [Fact]
    public void Answers_come_once_and_in_a_later_frame()
    {
        using var run = Headless.Start();
        var asker = run.Create<Asker>(b => new LocalServices().Install(b));
        var heard = new List<string>();
        asker.Publisher.Ready += () => heard.Add("ready");
        asker.Ads.ShowRewarded("coins", earned => heard.Add($"coins {earned}"));
        asker.SignIns[0].SignIn(result => heard.Add($"{result}"));
        asker.Delivery.AskSize("base", size => heard.Add($"{size} bytes"));
        Assert.Empty(heard);
        run.Frames(5);
        Assert.Equal(["ready", "Cancelled", "0 bytes", "coins True"], heard);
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
        Assert.Equal(["Wins", "Level", "Skip"], DebugPanel.Options.Select(o => o.Name));
        DebugPanel.Options[0].Set!(true);
        DebugPanel.Options[2].Set!(null);
        Assert.Equal((true, 3), (knobs.Wins, (int)DebugPanel.Options[1].Get()!));
        DebugPanel.Remove(knobs);
        Assert.Empty(DebugPanel.Options);
    }
}
