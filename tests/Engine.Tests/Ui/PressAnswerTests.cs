/*
 * Makes sure that a touch on anything that takes it is answered with a visible motion and exactly
 * one sound, even if press and release fall into the same frame. Each kind in s_Kinds builds its
 * contents onto a sheet of 320 by 120, and the theory names the motions expected for it. Motions
 * reads what moves at the moment, and the test gathers that over several frames.
 */
namespace Tumbrix.Engine.Tests;

public class PressAnswerTests
{
    private sealed class Sheet : Component
    {
        public Action<Builder>? Make;

        protected override void Build(Builder b) => Make!(b);
    }

    private sealed class Mute : Component, IClick
    {
        public void OnClick(Pointer pointer) { }
    }

    /// <summary>
    /// The keys are the first argument of the theory's rows, so a new kind needs a row there to be
    /// tested.
    /// </summary>
    private static readonly Dictionary<string, Action<Builder>> s_Kinds = new()
    {
        ["button"] = b => b.With<Button>(),
        ["button without a sound"] = b => b.With<Button>(x => x.Sound = ""),
        ["button whose listener posts"] = b => b.With<Button>(x => x.Sound = "").With<PointerRelay>(x => x.Clicked += _ => Sound.Post("coin")),
        ["bare button over a picture"] = b => b.Panel("tile").Button(out _, "bare"),
        ["bare button over nothing"] = b => b.Button(out _, "bare"),
        ["grey button"] = b => b.With<Button>(x => x.Interactable = false),
        ["button that denies"] = b => b.With<Button>(x => x.OnClick(x.Deny)),
        ["switch"] = b => b.With<Toggle>(),
        ["grey switch"] = b => b.With<Toggle>(x => x.Interactable = false),
        ["card"] = b => b.Panel("tile").With<Mute>(),
        ["whole screen"] = b => b.Size(1080, 1920).Panel("veil").With<Mute>(),
        ["veil"] = b => b.Size(1080, 1920).Panel("veil").With<PointerRelay>(x => x.Pressed += _ => { }),
        ["out of reach"] = b => b.With<Group>(x => x.Interactable = false).With<Button>(),
    };

    [Theory]
    [InlineData("button", "sinks", 1)]
    [InlineData("button without a sound", "sinks", 1)]
    [InlineData("button whose listener posts", "sinks", 1)]
    [InlineData("bare button over a picture", "sinks", 1)]
    [InlineData("bare button over nothing", "ripples", 1)]
    [InlineData("grey button", "shakes", 1)]
    [InlineData("button that denies", "shakes sinks", 1)]
    [InlineData("switch", "sinks", 1)]
    [InlineData("grey switch", "shakes", 1)]
    [InlineData("card", "sinks", 1)]
    [InlineData("whole screen", "ripples", 1)]
    [InlineData("veil", "ripples", 1)]
    [InlineData("out of reach", "", 0)]
    public void TheShortestPressAnswersWithMotionAndOneSound(string kind, string motion, int sounds)
    {
        using var run = Headless.Start();
        // Watches the sheet's own rect, so a bare button over a picture passes only if the picture
        // itself sinks.
        var face = run.Create(new Template<Sheet>(s => s.Make = b => s_Kinds[kind](b.Size(320, 120)))).Rect;
        // The counter runs on, so only the difference tells what this press has caused.
        long posts = Sound.Posts;
        run.Press(new(540, 960));
        run.Release();
        // Sorted, which makes the joined text independent of which motion came first: "shakes
        // sinks".
        var seen = new SortedSet<string>();
        for (int frame = 0; frame < 6; frame++)
        {
            run.Frames();
            seen.UnionWith(Motions(face, deeperThan: 0.4f));
        }
        Assert.Equal((motion, sounds), (string.Join(' ', seen), Sound.Posts - posts));
        run.Frames(30);
        // Depth 0 lets no remainder through: after the 30 frames everything must be at rest.
        Assert.Empty(Motions(face, deeperThan: 0));
    }

    private static IEnumerable<string> Motions(Rect face, float deeperThan)
    {
        // Sinking below the threshold would hardly be seen, so it does not count as an answer.
        if (MathF.Abs(face.Sink) > deeperThan)
            yield return "sinks";
        if (face.Sway != 0)
            yield return "shakes";
        if (Ui.IsRippling)
            yield return "ripples";
    }
}
