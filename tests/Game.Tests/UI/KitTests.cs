/*
 * Checks single parts of the interface on a Headless run: a reward track, a timer, a player row, a
 * ranking popup, a news badge and the layout of the home page. Tests create a component or screen,
 * change the data behind it, let frames pass and look at texts, colours, positions and activity.
 * News and Popup give two of the tests a news source and a screen to work with.
 */
using Tumbrix.Progression;
using Tumbrix.Shell;
using Tumbrix.UI;

namespace Tumbrix.Tests;

public sealed class KitTests : IDisposable
{
    private sealed class News : IProfileNews
    {
        public bool HasNews { get; set; }

        public Signal Arrived { get; } = new();

        public Signal Seen { get; } = new();

        public void Arrive() => Arrived.Invoke();

        public void See() => Seen.Invoke();
    }

    private sealed class Popup : UIScreen
    {
        public EventPopup Frame = null!;
        public RankingList Ranking = null!;

        protected override void Build(Builder b) => b.EventPopup(out Frame, this, "race", "Kit_Ranking", c => c.List(out Ranking, height: 800));
    }

    private readonly Headless m_Run = Headless.Start();

    public void Dispose() => m_Run.Dispose();

    /// <summary>
    /// Two steps share the track, with their marks at 0.25 and 0.75. 5 points are half way to the
    /// first mark, 55 lie midway between 10 and 100 and so give 0.5, and the last step fills the
    /// bar to 1.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(5, 0.125f)]
    [InlineData(10, 0.25f)]
    [InlineData(55, 0.5f)]
    [InlineData(100, 1)]
    public void A_tracks_bar_ends_under_the_step_that_is_just_reached(int points, float fraction) =>
        Assert.Equal(fraction, RewardTrack.FractionOf(points, [new(10, "", ""), new(100, "", "")]), 3);

    [Fact]
    public void A_timer_follows_a_clock_that_jumps_and_ends_once_unless_there_is_time_again()
    {
        var timer = m_Run.Create<TimerChip>();
        var left = TimeSpan.FromHours(52);
        int ends = 0;
        // The timer asks for left again as frames pass, so setting the variable makes the clock
        // jump.
        timer.CountDown(() => left, () => ends++);
        Assert.Equal("2d 4h", timer.Text);
        left = TimeSpan.FromSeconds(728);
        m_Run.Frames();
        Assert.Equal(("12m 8s", Palette.Of("red")), (timer.Text, timer.Get<Panel>()!.Face));
        // Five frames pass below zero, to show that the end is called once and not again with the
        // next frame.
        left = TimeSpan.FromDays(-3);
        m_Run.Frames(5);
        Assert.Equal(("Finished", 1), (timer.Text, ends));
        left = TimeSpan.FromHours(3);
        m_Run.Frames();
        Assert.Equal("3h 0m", timer.Text);
    }

    [Fact]
    public void A_row_shows_a_name_as_typed_and_keeps_nothing_of_the_player_before()
    {
        m_Run.Use(new Shell.Trial());
        var row = m_Run.Create<PlayerRow>();
        row.Show(1, new("", "Ann", UserType.Gold, false, null, null, "ES", default), 5);
        row.OnAction(() => { });
        row.Show(9, new("", "<b>Bo</b>", UserType.Normal, false, null, null, null, default), 5);
        var name = row.Below<NameTag>()!.Below<Text>()!;
        // The tags count as typed letters: 3 + 2 + 4 = 9. The row was Gold before, so the colour
        // has to be set back as well.
        Assert.Equal((9, Palette.Of("ink")), (name.Length, name.Color));
        Assert.DoesNotContain(row.AllBelow(new List<Button>()), button => button.Enabled);
    }

    [Fact]
    public void A_popup_with_a_ranking_opens_on_the_own_row_and_closes_by_its_button()
    {
        var frame = m_Run.Use(new Trial()).Resolve<UIFrame>();
        frame.AddScreens(new() { Layers = [new() { LayerId = ELayerId.Popups, Screens = [new() { Prefab = new Template<Popup>() }] }] });
        var popup = frame.Open<Popup>()!;
        popup.Ranking.Show(1000, KitSamples.Fill, focus: 500);
        m_Run.Frames(30);
        Assert.True(Vector3.Distance(popup.Ranking.Rect.Center, popup.Ranking.GetSlotFromIndex(500).Rect.Center) < 1);
        // Press and release are a frame apart, so that the button can take them as one click.
        m_Run.Press(popup.Frame.CloseButton.Rect.Center.AsVector2());
        m_Run.Frames();
        m_Run.Release();
        m_Run.Frames(30);
        Assert.False(frame.IsVisible<Popup>());
    }

    [Fact]
    public void The_profiles_badge_goes_when_the_player_has_looked_and_comes_back_while_there_is_news()
    {
        var news = new News();
        var listener = m_Run.Create<NotificationsListener>(b => b.Instance<IProfileNews>(news));
        var badge = listener.Below<NotificationBadge>(inactive: true)!;
        Assert.False(badge.Active);
        news.HasNews = true;
        news.Arrive();
        Assert.True(badge.Active);
        // HasNews is still true here. Looking hides the badge all the same, and switching the
        // listener off and on has to look at HasNews again, which brings it back.
        news.See();
        Assert.False(badge.Active);
        listener.Active = false;
        listener.Active = true;
        Assert.True(badge.Active);
    }

    [Theory]
    [InlineData(false, 1920)]
    [InlineData(true, 1920)]
    [InlineData(false, 2520)]
    [InlineData(true, 2520)]
    public void Nothing_overlaps_on_the_full_home_page(bool newFooter, float height)
    {
        m_Run.Use(newFooter ? new FullHomeShowcase.NewFooter() : new FullHomeShowcase.OldFooter());
        var pages = m_Run.Create<FullHomeShowcase>().Below<NavBarScreensController>()!;
        pages.Rect.Height = height;
        m_Run.Frames(30);

        var parts = pages
            .AllBelow(new List<Component>())
            .Where(c => c is SideButton or HomeBanner or Button or BaseCollector or NavBarController or HomeScreenProgressWidgetSelector or Chip)
            .Select(c => c.Node)
            .Distinct()
            .ToList();
        // A part inside another part overlaps it by nature, so the inner ones are taken out.
        // ShieldsCollector nodes are left out too.
        parts.RemoveAll(part => part.Get<ShieldsCollector>() is not null || parts.Any(other => IsBelow(part, other)));
        Assert.True(parts.Count > 20);
        foreach (var a in parts)
        foreach (var b in parts.Where(b => b != a))
        {
            // The gap on an axis is the distance of the centres less half of both sizes: two parts
            // 100 wide with centres 120 apart have 20 between them. A gap on one axis is enough,
            // and parts may touch at 0.
            var apart = Vector2.Abs((a.Rect.Center - b.Rect.Center).AsVector2()) - (SizeOf(a) + SizeOf(b)) / 2;
            Assert.True(apart.X >= 0 || apart.Y >= 0, $"{a.Name} overlaps {b.Name}");
        }
        var left = pages.Below<SideColumn>()!.Children.Select(button => button.Name).Intersect(Enum.GetNames<HomePlace>());
        Assert.Equal(["TeamWar", "Story", "CityMissions", "NoAds", "Vip"], left);

        static bool IsBelow(Node part, Node other) => part.Parent is { } parent && (parent == other || IsBelow(parent, other));
        static Vector2 SizeOf(Node part) => part.Rect.Size * part.WorldScale.AsVector2();
    }
}
