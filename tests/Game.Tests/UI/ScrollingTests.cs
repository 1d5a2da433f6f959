/*
 * Checks the controls that scroll or follow a finger: a list that reuses its slots, a pager,
 * snapping panels and a swipe trigger. Build puts the control on a page that fills the screen and
 * runs a frame before the test touches it, and Drag then plays a finger that moves over several
 * frames. xUnit makes a new object for each test case, so each has its own headless run, which
 * Dispose ends.
 */
using Tumbrix.UI;

namespace Tumbrix.Tests;

public sealed class ScrollingTests : IDisposable
{
    private sealed class Entry : Component
    {
        /// <summary>
        /// Starts at -1 because 0 is a real index, so an unfilled slot can't pass for the first
        /// entry.
        /// </summary>
        public int Shown = -1;

        protected override void Build(Builder b) => b.Size(100, 100);
    }

    private sealed class Page : Component
    {
        /// <summary>
        /// The template sets this before Build calls it; without it the page can't be built.
        /// </summary>
        public Action<Builder> Contents = null!;

        protected override void Build(Builder b) => Contents(b.Fill());
    }

    private readonly Headless m_Run = Headless.Start();

    public void Dispose() => m_Run.Dispose();

    [Theory]
    [InlineData(Axes.Vertical, false)]
    [InlineData(Axes.Vertical, true)]
    [InlineData(Axes.Horizontal, false)]
    [InlineData(Axes.Horizontal, true)]
    public void A_thousand_entries_share_seven_slots(Axes axis, bool fromEnd)
    {
        var list = Build<InfiniteScrollContent<Entry>>(b => b.Piece<InfiniteScrollContent<Entry>>(out _, size: new(500, 500), values: x =>
            {
                x.Axis = axis;
                x.FromEnd = fromEnd;
                x.SlotsSpacing = 0;
            }));
        var filled = new List<int>();
        // The slots are filled in order during Init, before any frame: five entries of 100 cover
        // the window of 500, and two more make seven.
        list.Init(1000, (slot, i) => filled.Add(slot.Shown = i));
        Assert.Equal([0, 1, 2, 3, 4, 5, 6], filled);

        list.FocusTo(600, EFocusType.Center);
        m_Run.Frames();
        Assert.Equal(600, list.GetSlotFromIndex(600).Shown);
        Assert.True(Vector3.Distance(list.Rect.Center, list.GetSlotFromIndex(600).Rect.Center) < 1);

        // Cleared so that only the fills of the move count. Two entries further, two slots get new
        // contents and the others keep theirs.
        filled.Clear();
        list.Move(2, 0.2f);
        m_Run.Frames(20);
        Assert.Equal(2, filled.Count);
        Assert.True(Vector3.Distance(list.Rect.Center, list.GetSlotFromIndex(602).Rect.Center) < 1);
        Assert.Equal(7, list.Scroll.Content.Children.Count);

        // With fewer entries than slots just two may remain, and the list must leave its place
        // around 602, or entry 0 would be out of view.
        list.Init(2, (slot, i) => slot.Shown = i);
        Assert.Equal([0, 1], list.AllBelow(new List<Entry>()).Select(slot => slot.Shown));
        Assert.True(list.Rect.Contains(list.GetSlotFromIndex(0).Rect.Center.AsVector2()));
    }

    [Fact]
    public void A_list_fills_a_window_that_has_grown()
    {
        var list = Build<InfiniteScrollContent<Entry>>(b => b.Piece<InfiniteScrollContent<Entry>>(out _, size: new(500, 250)));
        list.Init(1000, (slot, i) => slot.Shown = i);
        // The window grows without another Init, so the list has to notice it within a frame and
        // add slots.
        list.Rect.Height = 1250;
        m_Run.Frames();
        Assert.Equal(Enumerable.Range(0, 12), list.AllBelow(new List<Entry>()).Select(slot => slot.Shown));
    }

    /// <summary>
    /// Starting from page 1, a way of -200 is too short and falls back, -400 leads to page 2, and
    /// -1700 gets no further than that. A way to the right leads to page 0.
    /// </summary>
    [Theory]
    [InlineData(-200, 1)]
    [InlineData(-400, 2)]
    [InlineData(-1700, 2)]
    [InlineData(400, 0)]
    public void A_long_drag_turns_exactly_one_page(float way, int page)
    {
        var pages = Build<HorizontalSnapScrollRect>(b =>
            b.Use<HorizontalSnapScrollRect>(x => x.Pages = c => c.Use<Entry>().Use<Entry>().Use<Entry>().Use<Entry>())
        );
        // No page has this number, so page 0 counts only when the control has told it.
        int told = -1;
        pages.OnItemChange += item => told = item;
        pages.SetItem(1);
        Drag(new Vector2(way, 0));
        m_Run.Frames(60);
        Assert.Equal(page, told);
        Assert.Equal(540, pages.Content.Children[page].Rect.Center.X, 1);
    }

    [Theory]
    [InlineData(Axes.Horizontal, true, 0)]
    [InlineData(Axes.Vertical, true, 0)]
    [InlineData(Axes.Horizontal, false, 3)]
    public void A_flick_leads_to_the_next_panel_and_only_a_ring_goes_on_after_the_last(Axes axis, bool isRing, int afterLast)
    {
        var snap = Build<UIScrollSnap>(b => b.Child("Ring", c => c.Size(800, 800).With<Scroll>(s => s.Axes = axis).With<UIScrollSnap>()));
        snap.InfinitelyScroll = isRing;
        for (int i = 0; i < 4; i++)
            snap.AddToBack(new Template<Entry>());
        // The ring setting and the panels come first; the start at panel 2 leaves one panel before
        // the end.
        snap.Initialize(2);
        // 80 is a tenth of a panel's 800, so it is the flick and not the distance that turns it.
        Drag(axis == Axes.Horizontal ? new Vector2(-80, 0) : new Vector2(0, -80));
        m_Run.Frames(60);
        Assert.Equal(3, snap.CurrentPanel);
        snap.GoToNextPanel();
        m_Run.Frames(60);
        Assert.Equal(afterLast, snap.CurrentPanel);
        Assert.True(Vector3.Distance(snap.Rect.Center, snap.Panels[afterLast].Rect.Center) < 1);
        // So does the mouse wheel: a notch for each panel, and a touchpad's parts of one count together.
        snap.GoToPanel(0);
        m_Run.Frames(60);
        // The turns add up to three notches, 1 + 1 + 0.5 + 0.5, and so lead from panel 0 to panel
        // 3.
        foreach (float turn in new[] { 1, 1, 0.5f, 0.5f })
        {
            m_Run.Turn(axis == Axes.Horizontal ? -turn : turn);
            m_Run.Frames();
        }
        m_Run.Frames(60);
        Assert.Equal(3, snap.CurrentPanel);
    }

    /// <summary>
    /// Two ways left in one press still fire once, 25 in all is too short, and a start to the right
    /// that turns upwards fires nothing.
    /// </summary>
    [Theory]
    [InlineData(-200, 0, -200, 0, "left")]
    [InlineData(0, 200, 0, 200, "up")]
    [InlineData(20, 0, 5, 0, "")]
    [InlineData(60, 0, 0, 400, "")]
    public void A_swipe_fires_once_and_only_when_it_keeps_to_its_axis(float x, float y, float thenX, float thenY, string expected)
    {
        var relay = Build<PointerRelay>(b => b.With<HitArea>().With<PointerRelay>());
        string heard = "";
        // MaxTime leaves room for all frames of the drag, so that only length and direction
        // decide.
        _ = new SwipeTrigger(new() { MaxTime = 9 }, relay, () => heard += "left", () => heard += "right", () => heard += "up", () => heard += "down");
        Drag(new Vector2(x, y), new Vector2(thenX, thenY));
        Assert.Equal(expected, heard);
    }

    private T Build<T>(Action<Builder> contents)
        where T : Component
    {
        var page = m_Run.Create(new Template<Page>(p => p.Contents = contents));
        m_Run.Frames();
        return page.Below<T>()!;
    }

    /// <summary>
    /// All ways belong to one press. Each is split into ten steps with a frame after each, so a
    /// longer way is also a faster one: -1700 moves 170 a frame.
    /// </summary>
    private void Drag(params Vector2[] ways)
    {
        const int Steps = 10;
        var at = new Vector2(540, 960);
        m_Run.Press(at);
        m_Run.Frames();
        foreach (var way in ways)
            for (int i = 0; i < Steps; i++)
            {
                m_Run.Move(at += way / Steps);
                m_Run.Frames();
            }
        m_Run.Release();
        m_Run.Frames();
    }
}
