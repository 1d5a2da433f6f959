/*
 * Tries the Proofreader on small pages, each with one fault in a label or with none. A Page puts
 * its contents on a canvas of its own, so a second page created in the same run lies over the
 * first. The dictionary's keys are both the theory's data and the exact text expected, which means
 * that a page must show its one fault and no other.
 */
namespace Tumbrix.Engine.Tests;

public class ProofreaderTests
{
    private const string Long = "Donaudampfschifffahrt";

    private static readonly Dictionary<string, Action<Builder>> s_Pages = new()
    {
        [""] = b => Plate(b, $"{Long} shrinks to stay whole", 240),
        ["is broken in the middle of a word"] = b => Plate(b, Long, 150),
        ["spills over its panel"] = b => Plate(b, Long, 200, wraps: false),
        ["leaves the window"] = b => b.Text("body", Long, new(600, 60), new(500, 0)),
        ["shows a key or a placeholder"] = b => Plate(b, "Win {0} fights", 600),
        ["overlaps \"Below\""] = b => b.Text("body", "Below", new(300, 60)).Text("body", "Above", new(300, 60), new(20, 0)),
        ["is partly hidden"] = b =>
            b.Child("List", list =>
                list.Fill()
                    .With<Mask>()
                    .Child("Left", c => c.Text(out _, "body", t => (t.Value, t.Align) = (Long, Align.Right), new(600, 60), new(-300, 0)))
                    .Child("Lid", c => c.Size(100, 100).Panel("well"))
            ),
    };

    public static TheoryData<string> Faults => [.. s_Pages.Keys];

    [Theory, MemberData(nameof(Faults))]
    public void A_bad_label_is_found_unless_a_popup_covers_it(string fault)
    {
        using var run = Headless.Start();
        run.Create(new Template<Page>(p => p.Make = s_Pages[fault]));
        Assert.Equal(fault, string.Join("; ", Proofreader.Faults().Select(f => f.What)));

        // Covers the whole window. The faulty label is still there, but nobody can read it, so it
        // is not reported.
        run.Create(new Template<Page>(p => p.Make = b => b.Child("Popup", c => c.Size(1080, 1920).Panel("well"))));
        Assert.Empty(Proofreader.Faults());
    }

    /// <summary>In a still it may be on its way.</summary>
    [Fact]
    public void A_picture_over_a_label_is_found_in_motion()
    {
        using var run = Headless.Start();
        using var gold = new Texture(1, 1);
        var coin = new Sprite("coin", gold, new(0, 0, 1, 1));
        run.Create(
            new Template<Page>(p =>
                p.Make = b => b.Text("body", "Prize", new(300, 60)).Image(values: i => (i.Sprite, i.CatchesHits) = (coin, false), size: new(300, 300))
            )
        );
        // The picture hides the label completely, which passes in a still and is a fault only in
        // motion.
        Assert.Empty(Proofreader.Faults());
        Assert.Equal("lies under pictures", Assert.Single(Proofreader.Faults(inMotion: true)).What);
    }

    /// <summary>Each text is a little too long for one line, and a lid lies on the last fifth of its label.</summary>
    [Theory]
    [InlineData("toys toys toys toys toys toys", Align.Left, true)]
    [InlineData("toys toys toys toys toys toys", Align.Center, false)]
    [InlineData("toys toys toys !", Align.Left, false)]
    public void Centred_lines_are_evened_out_and_a_sign_takes_its_word_along(string text, Align align, bool reachesTheLid)
    {
        using var run = Headless.Start();
        run.Create(
            new Template<Page>(p =>
                p.Make = b =>
                {
                    b.Text(out var label, "body", t => t.Value = text);
                    // 5% short of one line, and with Shrink at 1 the text cannot get smaller, so
                    // it has to break.
                    float width = label.PreferredSize.X * 0.95f;
                    label.Shrink = 1;
                    label.Align = align;
                    label.Rect.Size = new(width, 200);
                    // From 0.3 to 0.5 of the width right of the middle. Left-aligned, five words
                    // fill some 87% of the first line and reach the lid. Centred, they split three
                    // and three and end near 75%. The lone sign pulls a word down with it, so that
                    // first line stays short too.
                    b.Child("Lid", c => c.Size(width * 0.2f, 300).At(width * 0.4f, 0).Panel("well"));
                }
            )
        );
        Assert.Equal(reachesTheLid ? "is partly hidden" : "", string.Join("; ", Proofreader.Faults().Select(f => f.What)));
    }

    /// <summary>
    /// A label exactly as large as its panel, so text that outgrows the label also leaves the
    /// panel.
    /// </summary>
    private static void Plate(Builder b, string text, float width, bool wraps = true) => b.Child("Plate", c => c.Size(width, 300)
                .Panel("well")
                .Text(
                    out _,
                    "body",
                    t =>
                    {
                        t.Value = text;
                        t.Wrap = wraps;
                        t.Shrink = 0.9f;
                    },
                    new(width, 300)
                ));

    private sealed class Page : Component
    {
        public Action<Builder>? Make;

        protected override void Build(Builder b) => b.Canvas(Make!);
    }
}
