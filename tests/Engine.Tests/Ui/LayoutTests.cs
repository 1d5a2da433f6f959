/*
 * Pins down where the layout puts things: columns, rows, grids, anchors, stretching and sizes that
 * follow the contents. Each test builds a Popup or a Sheet in the middle of a 1080 by 1920 window
 * and compares positions with sums worked out by hand. After a change the rects are read straight
 * away, without running a frame, so reading them has to yield the new layout. At and Near do the
 * comparing, in window pixels with y pointing up.
 */
namespace Tumbrix.Engine.Tests;

public class LayoutTests
{
    private sealed class Popup : Component
    {
        public Text Title = null!;
        public Button Cancel = null!,
            Ok = null!;

        /// <summary>
        /// The column centres title and button row as one block, which the sums in the tests rely
        /// on: gap 24, buttons 320 by 120.
        /// </summary>
        protected override void Build(Builder b) =>
            b.Size(900, 640)
                .Panel("popup")
                .Column(
                    c =>
                        c.Text(out Title, "title", t => t.Value = "Leave?")
                            .Row(r => r.Button(out Cancel, "cancel").Button(out Ok, "confirm"), gap: 24),
                    gap: 24,
                    pad: 48
                );
    }

    private sealed class Sheet : Component
    {
        public Action<Builder>? Make;

        protected override void Build(Builder b) => Make!(b);
    }

    [Fact]
    public void TheWindowMayChangeInTheFrameInWhichTheCanvasesChangeTheirOrder()
    {
        using var run = Headless.Start();
        var popup = run.Create<Popup>();
        // Lays everything out once for the old window, so that the next call meets a new size and
        // a new order together.
        Ui.Prepare();
        run.Resize(2160, 1920);
        popup.Above<Canvas>()!.Order++;
        Ui.Prepare();
        // The middle of the new window, 2160 / 2. The old place would still be (540, 960).
        Assert.Equal(new(1080, 960), At(popup));
    }

    [Fact]
    public void NestedLinesStandInTheMiddleOfTheWindow()
    {
        using var run = Headless.Start();
        var popup = run.Create<Popup>();
        Assert.Equal(new(540, 960), At(popup));
        Assert.Equal(new(320, 120), popup.Ok.Rect.Size);
        // Title and buttons together, with the gap between them, in the middle.
        float title = popup.Title.Rect.Height,
            all = title + 24 + 120;
        Assert.InRange(title, 76, 100);
        // Counted from the top of the block, 960 + all / 2, down by half the title. The buttons
        // are counted up from its bottom by half their height, 60.
        Near(new(540, 960 + all / 2 - title / 2), At(popup.Title));
        // Two buttons of 320 with a gap of 24 have their middles 344 apart, so each is 172 from
        // the centre.
        Near(new(540 - 172, 960 - all / 2 + 60), At(popup.Cancel));
        Near(new(540 + 172, 960 - all / 2 + 60), At(popup.Ok));

        popup.Cancel.Active = false;
        // An inactive child takes neither room nor gap, so the remaining button moves to the
        // middle.
        Near(new(540, 960 - all / 2 + 60), At(popup.Ok));
        popup.Title.Value = "Leave?\nReally?";
        Assert.Equal(2 * title, popup.Title.Rect.Height, 0.1f);
    }

    [Fact]
    public void AnchorsHoldOnToEdgesAndStretch()
    {
        using var run = Headless.Start();
        Node corner = null!,
            wide = null!;
        var made = run.Create(
            new Template<Sheet>(s =>
                s.Make = b =>
                    b.Size(400, 300)
                        .Child(out corner, c => c.Pin(Align.TopRight).Size(50, 40).At(-10, -20))
                        .Child(out wide, c => c.Fill(new Edges(20, 30)))
            )
        );
        // The sheet's top right corner is at (740, 1110). The pinned child hangs its own corner 10
        // left of it and 20 below.
        Near(new(540 + 200 - 10, 960 + 150 - 20), At(corner));
        // 20 is taken off at left and right, 30 at top and bottom: 400 - 40 by 300 - 60.
        Assert.Equal(new(360, 240), wide.Rect.Size);
        var strip = new Node("Strip", made);
        // 50 thick, with 10 free on the left and 30 on the right. The unequal margins move the
        // middle left by 10, and y is that of the bottom edge because the pivot lies there.
        strip.Rect.Strip(Align.Bottom, 50, 10, 30);
        Assert.Equal(new(360, 50), strip.Rect.Size);
        Near(new(540 - 10, 960 - 150), At(strip));
        made.Rect.Size = new(600, 300);
        // Only the width has grown, so the corner moves by 100 and keeps its distances.
        Near(new(540 + 300 - 10, 960 + 150 - 20), At(corner));
        Assert.Equal(new(560, 240), wide.Rect.Size);
        corner.Position = new(500, 900, 0);
        // The anchor is now at (840, 1110), and the offset is measured from there.
        Near(new(500 - 840, 900 - 1110), corner.Rect.Anchored);
        // The pivot is the top right corner, so the child covers 450 to 500 across and 860 to 900
        // upwards.
        Assert.True(corner.Rect.Contains(new(495, 895)));
        Assert.False(corner.Rect.Contains(new(505, 895)));
    }

    [Fact]
    public void ContentsDecideWhereAskedTo()
    {
        using var run = Headless.Start();
        Text text = null!;
        Node spacer = null!,
            box = null!,
            left = null!;
        Row row = null!;
        run.Create(
            new Template<Sheet>(s =>
                s.Make = b =>
                    b.Size(500, 800)
                        .Child(out box, x =>
                            x.Size(300, 10)
                                .Fit(Axes.Vertical)
                                .Column(c => c.Text(out text, "body", t => t.Value = "The quick toy rolls on over the long road"), pad: 20)
                        )
                        .Row(
                            out row,
                            r => r.Child(out left, c => c.Size(80, 80)).Child(out spacer, c => c.Flex()).Child("Last", c => c.Size(60, 60)),
                            gap: 10,
                            size: new(400, 100)
                        )
            )
        );
        // The body style is 34 high with a line spacing of 1.15, which makes 39.1.
        float line = 34 * 1.15f;
        Assert.Equal(300, box.Rect.Width);
        // Whole lines plus 20 of padding above and below. The height of 10 given in the build is
        // overruled, while the width of 300 stays.
        Assert.Equal(MathF.Round(text.Rect.Height / line) * line + 40, box.Rect.Height, 0.1f);
        Assert.InRange(text.Rect.Height / line, 2.9f, 4.1f);
        // Flex takes what the fixed children and the two gaps leave over: 240.
        Assert.Equal(400 - 80 - 60 - 20, spacer.Rect.Width);
        var was = At(left);
        row.Enabled = false;
        // Switching the row off stops the arranging but does not undo it.
        Assert.Equal(was, At(left));
        Assert.Equal(240, spacer.Rect.Width);
    }

    [Fact]
    public void GridFillsLineByLine()
    {
        using var run = Headless.Start();
        Grid grid = null!;
        run.Create(
            new Template<Sheet>(s =>
                s.Make = b =>
                    b.Size(320, 500)
                        .Grid(
                            out grid,
                            g =>
                            {
                                for (int i = 0; i < 5; i++)
                                    g.Child($"{i}");
                            },
                            cell: new(100, 50),
                            gap: 10
                        )
            )
        );
        // Three cells of 100 and two gaps of 10 fill the 320 exactly. The first middle is at -160
        // + 50 across and 250 - 25 up; the next line is 60 lower.
        Near(new(-110, 225), grid.Children[0].Rect.Anchored);
        Near(new(110, 225), grid.Children[2].Rect.Anchored);
        Near(new(0, 165), grid.Children[4].Rect.Anchored);
        grid.Children[0].Active = false;
        // With the first child gone the last one is fourth in line, and so it starts the second
        // line.
        Near(new(-110, 165), grid.Children[4].Rect.Anchored);
    }

    [Fact]
    public void GridMayFitEachLineToItsHighestChild()
    {
        using var run = Headless.Start();
        Grid grid = null!;
        run.Create(
            new Template<Sheet>(s =>
                s.Make = b =>
                    b.Size(320, 500)
                        .Grid(
                            out grid,
                            g => g.Child("A", c => c.Size(100, 80)).Child("B", c => c.Size(100, 40)).Child("C", c => c.Size(100, 40)),
                            cell: new(100, 200),
                            columns: 2,
                            gap: 10
                        )
            )
        );
        grid.FitsLines = true;
        // B is 40 high in a line of 80 set by A and stays at the top: 250 - 20. C starts below
        // that line and the gap: 250 - 80 - 10 - 20.
        Near(new(55, 230), grid.Children[1].Rect.Anchored);
        Near(new(-55, 140), grid.Children[2].Rect.Anchored);
        // The child keeps its own height instead of the cell's 200.
        Assert.Equal(40, grid.Children[2].Rect.Height);
    }

    private static Vector2 At(Thing thing) => new(thing.Position.X, thing.Position.Y);

    /// <summary>
    /// The 0.6 lets through half a pixel of rounding along one axis, but not along both, which
    /// would be 0.71.
    /// </summary>
    private static void Near(Vector2 expected, Vector2 found) =>
        Assert.True(Vector2.Distance(expected, found) < 0.6f, $"{expected} expected, {found} found");
}
