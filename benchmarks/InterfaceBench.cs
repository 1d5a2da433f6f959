/*
 * Measures the interface in a headless game and prints the results. Run first builds the screen of
 * cards and times its first Ui.Prepare, then hands the screen to Measure with one kind of change
 * after another; that order keeps the first letters out of the later figures. The two list pages
 * go through MeasureList, which creates and destroys them itself. Both helpers run a frame and
 * then call Ui.Prepare, so a figure covers the update and the making of the quads together.
 */
using System.Diagnostics;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Bench;

/// <summary>A screen of 300 visible elements: what a frame costs when nothing, one thing or everything on it changes.</summary>
public static class InterfaceBench
{
    private const int Cards = 50,
        Frames = 500;

    private sealed class Screen : Component
    {
        /// <summary>
        /// Build fills this with one text a card, in the order of the cards, so it is empty until
        /// the screen has been created.
        /// </summary>
        public readonly List<Text> Numbers = [];
        public Node Page = null!;

        // Six elements a card: panel, picture, two texts, bar and its filling.
        protected override void Build(Builder b) => b.Child(out Page, p => p.Fill()
                    .Grid(
                        g =>
                        {
                            for (int i = 0; i < Cards; i++)
                                g.Child($"Card{i}", c => Card(c, i));
                        },
                        cell: new(180, 170),
                        gap: 16,
                        align: Align.Center
                    ));

        private void Card(Builder c, int i)
        {
            // The remainder deals out four panels in turn: card 0 gets card-1, card 3 gets card-4
            // and card 4 starts again with card-1.
            c.Panel($"card-{i % 4 + 1}")
                .Image("icons/star", size: new(80, 80), at: new(0, 20))
                .Text("label", "Wizard", size: new(160, 40), at: new(0, -30))
                .Child("Bar", x =>
                    x.Size(140, 36)
                        .At(0, -60)
                        .Panel("bar")
                        .Child("In", y => y.Fill(6).Panel("bar-fill", p => p.Fill = 0.6f))
                        .Text(out _, "tag", t => t.Number = i)
                );
            // Picks the last text found below the card, which is meant to be the tag in the bar.
            // It depends on the order of the build: a text added after the bar would be counted up
            // instead.
            Numbers.Add(c.Node.AllBelow(new List<Text>())[^1]);
        }
    }

    public static void Run()
    {
        using var run = Headless.Start();
        var screen = run.Create<Screen>();
        // The screen is built and settles before the clock starts, so that the next figure shows
        // the letters and not the building.
        run.Frames(10);
        long start = Stopwatch.GetTimestamp();
        Ui.Prepare();
        Console.WriteLine($"  its first letters are made in {Stopwatch.GetElapsedTime(start).TotalMilliseconds:F0} ms");
        Measure(run, "nothing changes", _ => { });
        Measure(run, "one number counts", f => screen.Numbers[0].Number = f);
        // The remainder makes the scale jump between 1 and 1.1, so the page differs from the frame
        // before in every frame.
        Measure(run, "everything moves", f => screen.Page.Scale = new(1 + f % 2 * 0.1f));
        Measure(run, "every number counts", f =>
        {
            foreach (var n in screen.Numbers)
                n.Number = f;
        });
        // Must go before the lists come, or its 300 elements would still be part of their frames.
        screen.DestroyNow();
        MeasureList<LongList>(run, "a list of 1000 rows, all built");
        MeasureList<RankingPage>(run, "a whole page with a ranking of 1000, recycled");
    }

    private sealed class RankingPage : Component
    {
        private RankingList m_Ranking = null!;

        protected override void Build(Builder b) => b.FeaturePage(out _, null, "league", "Kit_Ranking", c => c.List(out m_Ranking));

        /// <summary>
        /// Rank and points run against each other: row 0 shows 1 and 9000, row 999 shows 1000 and
        /// 8001.
        /// </summary>
        protected override void OnStart() =>
            m_Ranking.Show(1000, (row, i) => row.Show(i + 1, new("", "Mr. Spring", UserType.Normal, false, null, null, "NO", default), 9000 - i));
    }

    /// <summary>A thousand rows of eight elements: until they stand, and a frame while the finger pulls them.</summary>
    private sealed class LongList : Component
    {
        protected override void Build(Builder b) =>
            b.Size(1080, 1500)
                .Scroll(out _, c => c.Column(
                        rows =>
                        {
                            for (int i = 0; i < 1000; i++)
                                rows.Child("Row", r =>
                                    r.Size(1008, 120)
                                        .Panel("tile")
                                        .Text("paper-heading", "12", at: new(-400, 0))
                                        .Image("icons/star", size: new(72, 72), at: new(-250, 0))
                                        .Text("body", "Mr. Spring")
                                        .Text("paper-heading", "9000", at: new(200, 0))
                                        .Button(out _, "neutral", "Visit", size: new(150, 84), at: new(400, 0))
                                );
                        },
                        gap: 16
                    ));
    }

    private static void MeasureList<T>(Headless run, string what)
        where T : Component, new()
    {
        var avatars = new AvatarSpriteService();
        // Each round builds the page anew, but only the last one is printed; the first two let the
        // code warm up.
        for (int i = 0; i < 3; i++)
        {
            long start = Stopwatch.GetTimestamp();
            var list = run.Create<T>(b => b.Instance<IAvatars>(avatars));
            // A page that is measured here must have a Scroll somewhere below it, as the loop
            // moves that.
            var scroll = list.Below<Scroll>()!;
            run.Frames();
            Ui.Prepare();
            double opened = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            start = Stopwatch.GetTimestamp();
            for (int frame = 0; frame < Frames; frame++)
            {
                // The offset grows by 40 a frame up to 19960. A row of the long list takes 136
                // with its gap, so some 147 rows go by and its end is never reached.
                scroll.Offset = new(0, frame * 40);
                run.Frames();
                Ui.Prepare();
            }
            if (i == 2)
                Console.WriteLine(
                    $"  {what}: opens in {opened:F1} ms, {Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames:F3} ms a frame while it moves"
                );
            list.DestroyNow();
        }
    }

    private static void Measure(Headless run, string what, Action<int> change)
    {
        long ticks = 0,
            bytes = 0;
        int quads = 0;
        // The hundred frames below zero only warm up. With 1000 added, the change gets 900 to
        // 1499, a new number for each frame.
        for (int frame = -100; frame < Frames; frame++)
        {
            // Made before the clock and the bytes are read, so only what the frame does about the
            // change counts, not the setting itself.
            change(frame + 1000);
            long allocated = GC.GetAllocatedBytesForCurrentThread(),
                start = Stopwatch.GetTimestamp();
            run.Frames();
            quads = Ui.Prepare();
            if (frame < 0)
                continue;
            ticks += Stopwatch.GetTimestamp() - start;
            bytes += GC.GetAllocatedBytesForCurrentThread() - allocated;
        }
        double ms = ticks * 1000.0 / Stopwatch.Frequency / Frames;
        // The bytes are divided as whole numbers: fewer than 500 over all the frames are printed
        // as 0. The quads are those of the last frame.
        Console.WriteLine($"  {Cards * 6} elements, {what}: {ms:F3} ms a frame, {bytes / Frames} bytes, {quads} quads");
    }
}
