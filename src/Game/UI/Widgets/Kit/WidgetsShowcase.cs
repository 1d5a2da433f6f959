/*
 * Shows the kit's widgets with sample data on five screens, each marked with a Showcase name.
 * Build lays out the pieces, and on four of the screens OnStart then gives them their data, mostly
 * through KitSamples. The first screen keeps no field for its pieces: it queues a closure for each
 * while it builds and runs the queue in OnStart. The other three hold fields that Build sets, so
 * OnStart depends on Build having run. The info page gets all its content in Build.
 */
using Tumbrix.Shell;

namespace Tumbrix.UI;

/// <summary>Every piece of the kit in each of its states.</summary>
[Showcase("widgets", Services = typeof(Trial))]
internal sealed class WidgetsShowcase : Component
{
    /// <summary>
    /// Grows while Build runs, and OnStart goes through it once in the order in which the pieces
    /// were added. A filling must not add another, since List.ForEach throws when the list changes
    /// under it.
    /// </summary>
    private readonly List<Action> m_Fillings = [];

    protected override void Build(Builder b) =>
        b.Fill()
            .Panel("bare", p => p.Face = Palette.Of("#BFE4FA"))
            .Column(gap: 22, pad: new Edges(36, 20), contents: c =>
            {
                c.Strip(Align.Center, 1080);
                // Fill takes a number from zero, so the ranks 1, 14 and 15 ask for the samples 0,
                // 13 and 14.
                foreach (int rank in new[] { 1, 14, 15 })
                    Add<PlayerRow>(c, row => KitSamples.Fill(row, rank - 1));
                c.Line(100, BuildChips).Line(170, BuildSlots, gap: 50);
                Add<RewardTrack>(c, KitSamples.Fill);
                Add<MissionRow>(c, row => KitSamples.Fill(row, done: false));
                Add<MissionRow>(c, row => KitSamples.Fill(row, done: true));
                c.Line(116, BuildPrices, gap: 34);
                // The keys have to go in as values, because Tabs makes its tabs from them in its
                // own Build. The badge waits for the filling, and tabs[1] needs at least two keys.
                Add<Tabs>(c, tabs => tabs[1].Badge.Show(2), tabs => tabs.Keys = KitSamples.TabKeys);
                c.Line(200, BuildSideButtons, gap: 24);
            });

    protected override void OnStart() => m_Fillings.ForEach(fill => fill());

    /// <summary>
    /// Makes the piece now and queues its fill for OnStart. Whatever the piece reads in its own
    /// Build has to come through values, since fill runs too late for that.
    /// </summary>
    private void Add<T>(Builder b, Action<T> fill, Action<T>? values = null)
        where T : Component, new()
    {
        b.Use(out T piece, values, "");
        m_Fillings.Add(() => fill(piece));
    }

    private void BuildChips(Builder b)
    {
        foreach (int rank in new[] { 1, 2, 3 })
            Add<RankMedal>(b, medal => medal.Show(rank), medal => medal.Size = 80);
        // 188_000 seconds are 2 d 4 h 13 min 20 s, which the chip tells as days and hours. 729 are
        // 12 min 9 s, under the hour of LateFrom and so red. With 0 the chip changes to its
        // finished word at its first update.
        foreach (int seconds in new[] { 188_000, 729, 0 })
            Add<TimerChip>(b, timer => timer.CountDown(KitSamples.In(seconds)));
    }

    private void BuildSlots(Builder b)
    {
        Add<RewardSlot>(b, slot => slot.Show("icons/coin", 500));
        Add<RewardSlot>(b, slot => slot.Show("icons/chest", 1, SlotState.Locked));
        Add<RewardSlot>(b, slot =>
        {
            slot.Show("icons/pack-3", 2, SlotState.Ready);
            slot.OnClick(slot.Claim);
        });
        Add<RewardSlot>(b, slot => slot.Show("icons/brick", 40, SlotState.Claimed));
        Add<RewardSlot>(b, slot => slot.Show("icons/ticket", 10, premium: true));
    }

    private void BuildPrices(Builder b)
    {
        Add<PriceButton>(b, price => price.ShowCoins(80));
        Add<PriceButton>(b, price => price.ShowCoins(900, affordable: false));
        Add<PriceButton>(b, price => price.ShowMoney("¤4.99"));
    }

    private void BuildSideButtons(Builder b)
    {
        Side("flag", "sun", side => side.ShowTimer(KitSamples.In(188_000)));
        Side("gift", "glass", side => side.ShowProgress(4, 11));
        Side("trophy", "pink", side => side.ShowReady());
        Side("rocket", "blueLight", side => side.ShowTimer(KitSamples.In(729)));
        Side("flag", "sun", side => side.ShowOffline());

        // Icon and Tile are set before the button builds, as its Build takes the sprite and the
        // tile's colour from them. The state follows from the queue in OnStart.
        void Side(string icon, string tile, Action<SideButton> fill)
        {
            b.Use(out SideButton side, x => (x.Icon, x.Tile) = ("icons/" + icon, tile));
            m_Fillings.Add(() => fill(side));
        }
    }
}

/// <summary>A page with a ranking of a thousand players, missions, and cards to leaf through.</summary>
[Showcase("widgets-page", Services = typeof(Trial))]
internal sealed class FeaturePageShowcase : Component
{
    private FeaturePage m_Page = null!;
    private RankingList m_Ranking = null!;
    private Scroll m_Missions = null!;
    private Column m_Rewards = null!;
    private HorizontalSnapScrollRect m_Cards = null!;
    private SelectionDots m_Dots = null!;

    protected override void Build(Builder b)
    {
        b.FeaturePage(out m_Page, null, "race", "Kit_Ranking", tabs: KitSamples.TabKeys, headHeight: 760, body: c =>
            c.Column(out m_Rewards, BuildRewards, gap: FeatureFrame.Gap)
                .ScrollColumn(out m_Missions, s => s.Heading("Kit_Missions").Use<MissionRow>().Use<MissionRow>())
                .List(out m_Ranking)
        );
        // BuildRewards makes the dots after the cards, so the two can only be joined here, when
        // the body has been built and both fields are set.
        m_Cards.Dots = m_Dots;
    }

    protected override void OnStart()
    {
        m_Page.OnInfo(() => m_Page.SetLook(Rng.Pick([.. Content.All<FeatureLook>()])));
        m_Page.Timer.CountDown(KitSamples.In(188_000));
        // Pages match tabs by index: 0 rewards, 1 missions, 2 ranking. SetPages shows the page of
        // the tab that is selected already, and Select(2) then hides the first two.
        m_Page.Tabs.SetPages(m_Rewards, m_Missions, m_Ranking);
        m_Page.Tabs.Select(2);
        m_Ranking.Show(1000, KitSamples.Fill);
        // Select(2) has hidden this page, so the search must take in inactive nodes to find the
        // track. The same goes for the mission rows below.
        KitSamples.Fill(m_Rewards.Below<RewardTrack>(inactive: true)!);
        foreach (var row in m_Missions.AllBelow(new List<MissionRow>(), inactive: true))
            KitSamples.Fill(row, done: row.Index > 1);
    }

    private void BuildRewards(Builder b) =>
        b.Plate("plate", p => p.Use<RewardTrack>().Sticker(out _, "Kit_Free"))
            .Piece(out m_Cards, size: new(1008, 420), values: x =>
            {
                // A page of 760 in a view of 1008 leaves 248 in which its neighbours can show, and
                // a card of 700 leaves 60 of its page free.
                x.PageWidth = 760;
                x.Pages = pages =>
                {
                    foreach (string style in new[] { "plate-gold", "plate-silver", "plate-bronze" })
                        pages.Child("Card", c => c.Child("Plate", p => p.Size(700, 360).Panel(style).Image("icons/vip")));
                };
            })
            .Use(out m_Dots);
}

/// <summary>
/// A popup with a reward track and two missions, one filled as running and one as done.
/// </summary>
[Showcase("widgets-popup", Services = typeof(Trial))]
internal sealed class EventPopupShowcase : Component
{
    private EventPopup m_Popup = null!;
    private RewardTrack m_Track = null!;
    private MissionRow m_Running = null!,
        m_Done = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(out m_Popup, null, "mint", "Kit_Missions", c =>
            c.Label("note", "Kit_SampleMissions")
                .Plate("well", w => w.Use(out m_Track))
                .Use(out m_Running)
                .Use(out m_Done)
                .ActionButton(out _, "HomePlay_Button", "icons/play")
        );

    protected override void OnStart()
    {
        m_Popup.CloseButton.Active = true;
        m_Popup.OnInfo(() => m_Popup.SetLook(Rng.Pick([.. Content.All<FeatureLook>()])));
        m_Popup.Timer.CountDown(KitSamples.In(188_000));
        KitSamples.Fill(m_Track);
        KitSamples.Fill(m_Running, done: false);
        KitSamples.Fill(m_Done, done: true);
    }
}

/// <summary>
/// A popup around a ranking of a thousand. The list is given a count and a method that fills a row,
/// not the rows themselves.
/// </summary>
[Showcase("widgets-ranking", Services = typeof(Trial))]
internal sealed class RankingPopupShowcase : Component
{
    private RankingList m_Ranking = null!;

    protected override void Build(Builder b) =>
        b.EventPopup(out _, null, "hunt", "Kit_Ranking", c =>
            c.Label("note", "Kit_SampleRewards").List(out m_Ranking, height: 760).ActionButton(out _, "Kit_Claim")
        );

    protected override void OnStart() => m_Ranking.Show(1000, KitSamples.Fill, focus: 14);
}

/// <summary>
/// Needs no OnStart: the three entries carry their pictures and text keys into Build.
/// </summary>
[Showcase("widgets-info")]
internal sealed class InfoPageShowcase : Component
{
    protected override void Build(Builder b) =>
        b.InfoPage(
            null,
            "race",
            new("pictures/cards/popper", "HomePlay_Button", "Kit_SampleBattle", "icons/brick"),
            new("icons/home", "Kit_Missions", "Kit_SampleMissions", "icons/strength"),
            new("icons/trophy", "Kit_Rewards", "Kit_SampleRewards", "icons/coins-1")
        );
}
