/*
 * Exercises the controls a user touches or reads: toggle, slider, text input, label and the tweens
 * on them. Each test builds one Sheet in the middle of a headless window, feeds it presses, moves
 * or typing, and compares the events heard or the sizes measured. Input only takes effect when
 * frames run, so how many frames stand between two inputs is part of what is tested.
 */
namespace Tumbrix.Engine.Tests;

public class ControlTests
{
    private sealed class Sheet : Component
    {
        public Action<Builder>? Make;

        protected override void Build(Builder b) => Make!(b);
    }

    /// <summary>
    /// Position may serve as the target because these controls have their pivot in the middle.
    /// </summary>
    private static void Tap(Headless run, Thing on) => Tap(run, new Vector2(on.Position.X, on.Position.Y));

    private static void Tap(Headless run, Vector2 at)
    {
        run.Press(at);
        run.Release();
        run.Frames(2);
    }

    [Fact]
    public void ValuesTellOnlyWhatSomebodyElseChanged()
    {
        using var run = Headless.Start();
        Toggle toggle = null!;
        Slider slider = null!;
        var heard = new List<object>();
        run.Create(
            new Template<Sheet>(s =>
                s.Make = b => b.Size(800, 600).Column(c => c.Toggle(out toggle).Slider(out slider, 0, 10, 2, size: new(472, 84)))
            )
        );
        toggle.Changed += on => heard.Add(on);
        slider.Changed += value => heard.Add(value);
        Tap(run, toggle);
        toggle.SetQuietly(false);
        slider.SetQuietly(3);
        // Silent as well, since the slider already stands at 3.
        slider.Value = 3;
        // The knob's way is shorter than the bar by its own width: 400 units for ten steps. A finger a little above it counts.
        run.Press(new(slider.Position.X, slider.Position.Y + 55));
        run.Frames();
        run.Move(new(slider.Position.X + 120, slider.Position.Y));
        run.Frames();
        // Far beyond the end, so the value is held at 10.
        run.Move(new(slider.Position.X + 900, slider.Position.Y));
        run.Release();
        run.Frames(2);
        Assert.Equal([true, 5f, 8f, 10f], heard);
    }

    [Fact]
    public void TypingGoesToTheInputThatWasTapped()
    {
        using var run = Headless.Start();
        TextInput name = null!,
            other = null!;
        var heard = new List<string>();
        run.Create(new Template<Sheet>(s => s.Make = b => b.Size(800, 600).Column(c => c.TextInput(out name).TextInput(out other), gap: 20)));
        name.Changed += heard.Add;
        name.Submitted += text => heard.Add($"sent {text}");
        name.Unfocused += () => heard.Add("left");
        // Nothing has the focus yet, so this letter must not turn up anywhere.
        run.Type("x");
        run.Frames();
        Tap(run, name);
        run.Type("Bo😀b");
        run.Frames();
        run.Type(Key.Left);
        run.Frames();
        // The caret stands between the emoji and the b. The emoji is two chars in a string but has
        // to go in one stroke, leaving "Bob".
        run.Type(Key.Backspace);
        run.Frames();
        run.Type(Key.Enter);
        run.Frames();
        Tap(run, name);
        Tap(run, other);
        run.Type("<b>");
        run.Frames();
        // Enter gives up the focus before it submits, so "left" comes ahead of "sent Bob". The
        // second "left" is due to the tap on the other input.
        Assert.Equal(["Bo😀b", "Bob", "left", "sent Bob", "left"], heard);
        Assert.Equal("<b>", other.Value);
    }

    [Fact]
    public void AWordCorrectedWithinOneLongFrameIsTheSameAsInManyShortOnes()
    {
        using var run = Headless.Start();
        TextInput name = null!;
        run.Create(new Template<Sheet>(s => s.Make = b => b.Size(800, 600).TextInput(out name)));
        Tap(run, name);
        // All of this waits for the same frame, so letters and keys must keep their order among
        // each other: Anms, An, Anna, then Enter.
        run.Type("Anms");
        run.Type(Key.Backspace);
        run.Type(Key.Backspace);
        run.Type("na");
        run.Type(Key.Enter);
        run.Frames(4);
        Assert.Equal("Anna", name.Value);
        Assert.False(name.IsFocused);
        Tap(run, name);
        run.Type("s");
        // The letter and the tap outside the sheet are queued without a frame between them. The s
        // must still reach the input before the tap takes the focus away.
        Tap(run, new Vector2(540, 100));
        Assert.Equal("Annas", name.Value);
        Assert.False(name.IsFocused);
    }

    [Theory]
    [InlineData("a<color=#FF0000>b</color>c", 3)]
    [InlineData("<b><size=50%>x</b></size>", 1)]
    [InlineData("1 < 2 and 3 > 2", 15)]
    [InlineData("<unknown>", 9)]
    [InlineData("< sprite index = 0 >!", 2)]
    [InlineData("<font=\"strong\" material=\"gold\">ok</font></material>", 2)]
    public void TagsTakeNoRoomAndUnknownOnesShow(string text, int letters)
    {
        using var run = Headless.Start();
        Text shown = null!;
        run.Create(new Template<Sheet>(s => s.Make = b => b.Size(800, 600).Text(out shown, "body", t => t.Value = text)));
        Assert.Equal(letters, shown.Length);
        // As plain text each char counts, tags included.
        shown.Rich = false;
        Assert.Equal(text.Length, shown.Length);
    }

    [Fact]
    public void LabelsShrinkBeforeTheyWrap()
    {
        using var run = Headless.Start();
        Text label = null!;
        run.Create(new Template<Sheet>(s => s.Make = b => b.Size(800, 600).Text(out label, "button", t => t.Value = "Upgrade now")));
        float natural = label.PreferredSize.X,
            line = 50 * 1.15f;
        // One line fits at 75% of its size, so the height shrinks along: 57.5 * 0.75 = 43.1.
        label.Rect.Width = natural * 0.75f;
        Assert.Equal(line * 0.75f, label.Rect.Height, 0.5f);
        // 60% would be needed for one line, but shrinking stops at 70%. The label then breaks into
        // two lines of that size, 80.5 high.
        label.Rect.Width = natural * 0.6f;
        Assert.Equal(2 * line * 0.7f, label.Rect.Height, 0.5f);
    }

    [Fact]
    public void InterfaceTweensReachTheirEnd()
    {
        using var run = Headless.Start();
        Text text = null!;
        Node box = null!;
        run.Create(
            new Template<Sheet>(s =>
                s.Make = b =>
                    b.Size(800, 600).Child(out box, c => c.Size(100, 100).Text("body", "x")).Text(out text, "body", t => t.Value = "old one")
            )
        );
        box.AnchorTo(new(50, 0), 0.2f);
        box.FadeTo(0.5f, 0.2f);
        text.TextTo("<b>New</b> text", 0.2f);
        // About half of the 0.2 seconds.
        run.Frames(6);
        Assert.InRange(box.Rect.Anchored.X, 20, 35);
        // The new text replaces the old from the front, and its tags come whole, never cut in the
        // middle.
        Assert.Equal("<b>New</b>", text.Value[..10]);
        run.Frames(6);
        // No tolerance here: the ends must be met exactly. The Group read here was not part of the
        // build of box; the fade needs one.
        Assert.Equal((new Vector2(50, 0), 0.5f, "<b>New</b> text"), (box.Rect.Anchored, box.Get<Group>()!.Alpha, text.Value));
    }
}
