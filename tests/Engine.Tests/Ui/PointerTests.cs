/*
 * Follows a finger from press to release and checks who hears about it: buttons, handlers on
 * nested nodes, relays and a scrolling list. Presses and moves go into the headless run and are
 * dealt with when frames run, so the number of frames decides whether two taps count as a double
 * tap and whether something has been visible long enough to be hit. Ear and the relay's listeners
 * write into the shared s_Heard, which Heard reads and empties, so each check sees only what came
 * since the last one. Buttons are 320 by 120 unless a size is given.
 */
namespace Tumbrix.Engine.Tests;

public class PointerTests
{
    private sealed class Sheet : Component
    {
        public Action<Builder>? Make;

        protected override void Build(Builder b) => Make!(b);
    }

    /// <summary>
    /// Static because the template creates the Ear itself and the test holds no reference to it. A
    /// test that uses it has to clear it first, since the list outlives the test.
    /// </summary>
    private static readonly List<string> s_Heard = [];

    /// <summary>
    /// Takes every kind of event, so it is the nearest taker for whatever a child leaves alone.
    /// </summary>
    private sealed class Ear : Component, IPointerDown, IPointerUp, IClick, IDragStart, IDrag, IDragEnd
    {
        public void OnPointerDown(Pointer p) => s_Heard.Add($"{Name} down");

        public void OnPointerUp(Pointer p) => s_Heard.Add($"{Name} up");

        public void OnClick(Pointer p) => s_Heard.Add($"{Name} click");

        public void OnDragStart(Pointer p) => s_Heard.Add($"{Name} start");

        public void OnDrag(Pointer p) => s_Heard.Add($"{Name} drag {p.Delta.X:0}");

        public void OnDragEnd(Pointer p) => s_Heard.Add($"{Name} end");
    }

    private static string Heard()
    {
        string all = string.Join(", ", s_Heard);
        s_Heard.Clear();
        return all;
    }

    /// <summary>With a pause behind it, so that the next one is no double tap.</summary>
    private static void Tap(Headless run, Vector2 at, int pause = 30)
    {
        run.Press(at);
        run.Release();
        run.Frames(pause);
    }

    [Fact]
    public void ButtonIsClickedWhereItIsSeen()
    {
        using var run = Headless.Start();
        Button low = null!,
            high = null!;
        int clicks = 0;
        var sheet = run.Create(
            new Template<Sheet>(s => s.Make = b => b.Size(600, 600).Button(out low, "neutral").Button(out high, "confirm", at: new(0, 100)))
        );
        high.Clicked += () => clicks++;
        low.Clicked += () => clicks += 10;
        // Low covers y 900 to 1020 and high 1000 to 1120, so 1100 belongs to high alone and 1010
        // to both.
        Tap(run, new(540, 1100));
        Assert.Equal(1, clicks);
        // Where both are, the last one is on top.
        Tap(run, new(540, 1010));
        Assert.Equal(2, clicks);
        high.Active = false;
        // What appears under the finger cannot be hit at once, so low needs these frames before
        // the tap counts.
        run.Frames(40);
        Tap(run, new(540, 1010));
        Assert.Equal(12, clicks);
        low.Interactable = false;
        Tap(run, new(540, 960));
        low.Interactable = true;
        // Either switch alone must keep the click away, so Interactable is set back before Enabled
        // is tried.
        low.Enabled = false;
        Tap(run, new(540, 960));
        Assert.Equal(12, clicks);
        low.Enabled = true;
        sheet.Scale = new(0.1f);
        // At a tenth of its size low only reaches from 954 to 966. 1010 now misses it, while 962
        // below hits.
        Tap(run, new(540, 1010));
        Assert.Equal(12, clicks);
        low.OnClick(() => clicks = 0);
        Tap(run, new(540, 962));
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void ADoubleTapHitsNothingThatHasTakenTheButtonsPlace()
    {
        using var run = Headless.Start();
        Button below = null!,
            above = null!,
            beside = null!;
        string heard = "";
        run.Create(
            new Template<Sheet>(s =>
                s.Make = b => b.Size(600, 600).Button(out below).Button(out above).Button(out beside, size: new(100, 100), at: new(0, 200))
            )
        );
        below.Clicked += () => heard += "below ";
        beside.Clicked += () => heard += "beside ";
        above.Clicked += () => heard += "above ";
        // Ten frames are short enough for the next tap to count as the second of a double tap.
        Tap(run, new(540, 960), pause: 10);
        Tap(run, new(540, 960), pause: 10);
        // A quick second tap is fine as long as it meets the same button.
        Assert.Equal("above above ", heard);
        above.Active = false;
        // Below now lies under almost the same spot, and the tap is swallowed. The one after it is
        // 200 higher, so it counts at once although it comes just as soon.
        Tap(run, new(545, 955), pause: 10);
        Tap(run, new(540, 1160));
        Assert.Equal("above above beside ", heard);
        Tap(run, new(540, 960), pause: 10);
        // A new name makes the button count as another one, as when a button changes its meaning
        // in place. Of these two taps only the first is heard; after a full pause the next one
        // counts again.
        below.Name = "Claim";
        Tap(run, new(540, 960));
        Assert.Equal("above above beside below ", heard);
        Tap(run, new(540, 960));
        Assert.Equal("above above beside below below ", heard);
    }

    [Fact]
    public void WhatComesUnderTheFingerIsNotHitBeforeOneCanHaveSeenIt()
    {
        using var run = Headless.Start();
        Button below = null!,
            above = null!;
        int clicks = 0;
        run.Create(new Template<Sheet>(s => s.Make = b => b.Size(600, 600).Button(out below).Button(out above)));
        below.Clicked += () => clicks++;
        // Goes to above and so leaves clicks at 0. The long pause rules out the double tap as the
        // reason for what follows.
        Tap(run, new(540, 960), pause: 100);
        above.Active = false;
        run.Frames(15);
        // 15 frames after above has gone, below is still too new. By the next tap at least 40 have
        // passed, and it counts.
        Tap(run, new(540, 960), pause: 25);
        Assert.Equal(0, clicks);
        Tap(run, new(540, 960));
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void TheNearestTakerHearsAndADragEndsThePress()
    {
        s_Heard.Clear();
        using var run = Headless.Start();
        PointerRelay relay = null!;
        run.Create(
            new Template<Sheet>(s =>
                s.Make = b =>
                    b.Size(600, 600)
                        .HitArea(out _)
                        .Child("Outer", o =>
                            o.Size(400, 400).Panel("well").With<Ear>().Child("Inner", i => i.Size(100, 100).Panel("well").With(out relay))
                        )
            )
        );
        // Nobody listens to the relay yet, so it takes nothing and the press goes on to its
        // parent.
        Tap(run, new(540, 960));
        Assert.Equal("Outer down, Outer up, Outer click", Heard());

        relay.Pressed += _ => s_Heard.Add("relay down");
        relay.Released += _ => s_Heard.Add("relay up");
        relay.Clicked += _ => s_Heard.Add("relay click");
        run.Frames(40);
        run.Press(new(540, 960));
        run.Frames();
        // 5 pixels are still a press, so no drag is reported.
        run.Move(new(545, 960));
        run.Frames();
        Assert.Equal("relay down", Heard());
        run.Move(new(560, 960));
        run.Frames();
        // The relay takes no drags, so Outer gets it, and the relay's press ends without a click.
        // The first drag tells all 20 pixels since the press, including the 5 held back before.
        Assert.Equal("relay up, Outer start, Outer drag 20", Heard());
        run.Release();
        run.Frames();
        Assert.Equal("Outer end", Heard());

        // Dragged and pressed are the same: up, click, drag end.
        run.Press(new(400, 960));
        run.Frames();
        run.Move(new(420, 960));
        run.Release();
        run.Frames();
        Assert.Equal("Outer down, Outer start, Outer drag 20, Outer up, Outer click, Outer end", Heard());

        // What went to sleep under the finger hears nothing more.
        run.Press(new(400, 960));
        run.Frames();
        var outer = relay.Parent!;
        outer.Active = false;
        run.Frames();
        // Waking up again before the release does not bring the press back.
        outer.Active = true;
        run.Release();
        run.Frames();
        Assert.Equal("Outer down", Heard());
    }

    [Fact]
    public void AListFollowsTheFingerAndComesBack()
    {
        using var run = Headless.Start();
        Scroll list = null!;
        int clicks = 0,
            changes = 0;
        run.Create(
            new Template<Sheet>(s =>
                s.Make = b =>
                    b.Size(600, 600)
                        .Scroll(out list, c => c.Column(
                                rows =>
                                {
                                    for (int i = 0; i < 20; i++)
                                    {
                                        rows.Button(out var row);
                                        row.Clicked += () => clicks++;
                                    }
                                },
                                gap: 10
                            ))
            )
        );
        list.Changed += () => changes++;
        Assert.Equal(1, list.Fraction.Y);
        // Twenty rows of 120 with a gap of 10 after each but the last: 2590.
        Assert.Equal(20 * 130 - 10, list.Content.Rect.Height);
        run.Frames();
        run.Press(new(540, 960));
        run.Frames();
        run.Move(new(540, 1060));
        run.Frames();
        Assert.Equal(100, list.Offset.Y, 0.1f);
        Assert.Equal(1, changes);
        run.Move(new(540, 760));
        run.Frames();
        // The finger is 200 below where it began, which would be -200. Past the beginning the list
        // follows only in part.
        Assert.InRange(list.Offset.Y, -150, -50);
        run.Release();
        run.Frames(100);
        // Let go, it returns to its edge by itself. The finger started on a row, but the drag took
        // the click away.
        Assert.Equal(0, list.Offset.Y, 0.5f);
        Assert.Equal(0, clicks);
        list.Fraction = new(0, 0);
        // Fraction 0 is the bottom, so the offset is the content's height less the visible 600.
        Assert.Equal(20 * 130 - 10 - 600, list.Offset.Y, 0.1f);
        // The last row is now the lowest one.
        Tap(run, new(540, 700));
        Assert.Equal(1, clicks);
        // The list ends at y 660, so nothing is there to be hit.
        Tap(run, new(540, 600));
        Assert.Equal(1, clicks);
        // In a large window a finger that slips a little has slipped by more pixels.
        run.Press(new(540, 700));
        run.Frames();
        // (13, 7) is a way of 14.8 pixels and still a click, whereas 20 start a drag.
        run.Move(new(553, 707));
        run.Release();
        run.Frames();
        Assert.Equal(2, clicks);
        // Beside the list, too, the mouse wheel means it.
        list.Fraction = new(0, 1);
        // Puts the pointer outside the list without touching a row.
        Tap(run, new(540, 100));
        run.Turn(-1);
        run.Frames();
        Assert.True(list.Offset.Y > 0);
    }

    [Fact]
    public void AShortTouchShowsItsBeginningAndItsEnd()
    {
        using var run = Headless.Start();
        run.Press(new(10, 20));
        run.Release();
        run.Frames();
        // Press and release came before the same frame, yet they are shown one after the other, so
        // code that looks once a frame misses neither.
        Assert.Equal((1, TouchPhase.Began, true), (Input.TouchCount, Input.Touch(0).Phase, Input.Pointer.Pressed));
        run.Frames();
        Assert.Equal((1, TouchPhase.Ended, false), (Input.TouchCount, Input.Touch(0).Phase, Input.Pointer.Held));
        run.Frames();
        Assert.Equal(0, Input.TouchCount);
    }
}
