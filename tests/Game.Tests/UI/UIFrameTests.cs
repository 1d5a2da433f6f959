/*
 * Checks how UIFrame opens, closes and stacks popups, blocks input meanwhile and works with a
 * ScreenQueueManager. Start gives each test a fresh frame with the test's screens in one Popups
 * layer, and most popups write their hooks to the shared list s_Seen. Transitions take several
 * frames, so the tests run frames after opening or closing, except where they check what happens
 * at once or in mid-transition.
 */
using Tumbrix.UI;

namespace Tumbrix.Tests;

public sealed class UIFrameTests
{
    /// <summary>
    /// Static because the frame makes the screens from templates and a test can't hand them a list.
    /// Start empties it, and xUnit runs the tests of one class one after another.
    /// </summary>
    private static readonly List<string> s_Seen = [];

    private sealed class Words(string text) : ScreenPropertiesBase
    {
        public string Text => text;
    }

    private class Popup : UIScreen<Words>
    {
        protected override void Build(Builder b) => b.Size(400, 300).Panel("popup").With<SimpleScaleTransition>(t => Transition = t);

        /// <summary>
        /// The runtime type tells the subclasses apart. Without properties the text is empty, so
        /// the entry ends in a space, as in "First opening ".
        /// </summary>
        protected override void OnOpening() => s_Seen.Add($"{GetType().Name} opening {Properties?.Text}");

        protected override void OnOpened() => s_Seen.Add($"{GetType().Name} opened");

        protected override void OnClosed() => s_Seen.Add($"{GetType().Name} closed");
    }

    private sealed class First : Popup;

    private sealed class Second : Popup;

    private sealed class Third : Popup;

    private sealed class Fleeting : UIScreen
    {
        /// <summary>
        /// Closes itself inside the hook that reports it open, while the frame is still busy with
        /// the opening.
        /// </summary>
        protected override void OnOpened() => UI_Close();
    }

    /// <summary>
    /// Its animations last 0.3 seconds, long enough for a test to switch it off before it has
    /// finished showing.
    /// </summary>
    private sealed class Hasty : UIScreen
    {
        protected override void Build(Builder b) =>
            b.With<AnimatorTransition>(t => Transition = t).Clip("Show", 0.3f, k => k.ScaleTo(1, from: 0)).Clip("Hide", 0.3f, k => k.ScaleTo(0));
    }

    /// <summary>Comes back once, as soon as it has gone.</summary>
    private sealed class Stubborn : UIScreen
    {
        private static int s_Visits;

        /// <summary>
        /// The count starts over with each new object. Reopening from OnClosed must therefore keep
        /// the same object, or the second close would bring the screen back as well.
        /// </summary>
        protected override void OnCreated() => s_Visits = 0;

        protected override void OnClosed()
        {
            if (s_Visits++ == 0)
                Above<UIFrame>()!.Open<Stubborn>();
        }
    }

    /// <summary>
    /// The list is emptied first, and the layer gets its screens before it is handed to the frame.
    /// Tests may add further layers after Init.
    /// </summary>
    private static UIFrame Start(Headless run)
    {
        s_Seen.Clear();
        var frame = run.Create(new Template<UIFrame>(f => f.Settings = Content.Get<UISettings>("ui/frame")!));
        var popups = new LayerInfo { LayerId = ELayerId.Popups };
        Add<First>();
        Add<Second>();
        Add<Third>();
        Add<Fleeting>();
        Add<Hasty>();
        Add<Stubborn>();
        Add<ConfirmationPopup>();
        frame.AddScreens(new ScreenInfoGroup { Layers = [popups] });
        frame.Init(frame.Scene!.Instantiator);
        return frame;

        // All screens close by a press on the background. First alone ignores the back key, and
        // Stubborn alone is destroyed when it closes.
        void Add<T>()
            where T : UIScreenBase, new() =>
            popups.Screens.Add(
                new()
                {
                    Prefab = new Template<T>(),
                    CloseWithEscape = typeof(T) != typeof(First),
                    CloseWithBgClick = true,
                    DestroyOnClose = typeof(T) == typeof(Stubborn),
                }
            );
    }

    [Fact]
    public void A_popup_comes_and_goes_with_its_hooks_in_order()
    {
        using var run = Headless.Start();
        var frame = Start(run);
        // With game time standing still, the transitions must still come to their end.
        Time.Scale = 0;
        frame.Open<First>(new Words("hello"));
        // Input is blocked from the moment of opening until the transition is over.
        Assert.False(frame.IsInteractable);
        run.Frames(20);
        Assert.True(frame.IsOpen<First>() && frame.IsInteractable);
        frame.Close<First>();
        run.Frames(20);
        Assert.Equal(["First opening hello", "First opened", "First closed"], s_Seen);
        Assert.Null(frame.GetTopPopup());
    }

    [Fact]
    public void The_back_key_gets_no_further_than_the_finger_and_a_late_close_does_no_harm()
    {
        using var run = Headless.Start();
        var frame = Start(run);
        var wait = new LayerInfo { LayerId = ELayerId.Toast, Screens = [new() { Prefab = new Template<LoadingUI>() }] };
        frame.AddScreens(new ScreenInfoGroup { Layers = [wait] });
        var errors = new List<string>();
        // Gathers each line written to the log; the second close of a closed popup must add none.
        Log.Written += line => errors.Add(line.Text);
        var popup = frame.Open<Second>()!;
        frame.Open<LoadingUI>();
        run.Frames(20);
        // The loading screen lies above the popup, so the back key must not reach what a finger
        // couldn't reach either.
        run.Type(Key.Escape);
        run.Frames(20);
        Assert.True(frame.IsOpen<Second>());
        frame.Close<LoadingUI>();
        run.Type(Key.Escape);
        run.Frames(20);
        Assert.False(frame.IsVisible<Second>());
        popup.UI_Close();
        Assert.Empty(errors);
    }

    [Fact]
    public void The_veil_lies_right_below_the_topmost_popup()
    {
        using var run = Headless.Start();
        var frame = Start(run);
        frame.Open<First>();
        frame.Open<Second>();
        frame.Open<Third>();
        run.Frames(20);
        frame.Close<Second>();
        run.Frames(20);
        var veil = frame.Find("Popups/BackgroundBlocker")!;
        // Closing the middle popup leaves Third on top, so the veil belongs one index below it.
        Assert.Equal(frame.GetScreen<Third>()!.Index - 1, veil.Index);
        // This point near the corner lies outside the popup, so the press hits the veil and closes
        // Third. The veil then moves below First, the only one left.
        run.Press(new(20, 20));
        run.Release();
        run.Frames(20);
        Assert.False(frame.IsVisible<Third>());
        Assert.True(frame.IsOpen<First>());
        Assert.Equal(frame.GetScreen<First>()!.Index - 1, veil.Index);
    }

    [Fact]
    public void Nothing_blocks_the_interface_for_good()
    {
        using var run = Headless.Start();
        var frame = Start(run);
        Log.Handler = _ => { };
        // A listener that throws must not keep the opening from finishing and lifting its block.
        frame.AddEventForScreen<First>(OnScreenEvent.Opened, _ => throw new InvalidOperationException("meant to fail"));
        frame.Open<First>();
        run.Frames(20);
        frame.Close<First>();
        run.Frames(20);
        frame.Open<Fleeting>();
        // First expects Words, so these properties don't fit. After Hasty is closed no popup may
        // be left, this one included.
        frame.Open<First>(new ScreenPropertiesBase());
        frame.Open<Second>();
        // Closed before a single frame has run, in the middle of its opening.
        frame.Close<Second>();
        // Switched off while it shows, it can't play its animation to the end, yet the block has
        // to go.
        frame.Open<Hasty>()!.Active = false;
        run.Frames(40);
        Assert.True(frame.IsInteractable);
        frame.Close<Hasty>();
        Assert.Null(frame.GetTopPopup());
        Assert.False(frame.Find("Popups/BackgroundBlocker")!.Active);
        // An unblock too many must not be saved up: if a counter fell to -1, the block after it
        // would only bring it back to 0 and input would stay open.
        frame.RequestUIInteractionUnblock();
        frame.RequestUIInteractionBlock();
        Assert.False(frame.IsInteractable);
    }

    [Fact]
    public void A_popup_may_come_back_at_the_moment_when_it_goes()
    {
        using var run = Headless.Start();
        var frame = Start(run);
        frame.Open<Stubborn>();
        frame.Close<Stubborn>();
        // No frame has run since the close, so the screen has come back from within its own
        // OnClosed.
        Assert.True(frame.IsOpen<Stubborn>());
        Assert.Same(frame.GetScreen<Stubborn>(), frame.GetTopPopup());
        frame.Close<Stubborn>();
        // The second close is final, and the screen is destroyed with it.
        Assert.Null(frame.GetScreen<Stubborn>());

        var answers = new List<string>();
        var questions = new ScreenQueueManager();
        // Both tasks use the same screen, so the second question must open it again after the
        // first has closed. Each close gives its own answer.
        foreach (string name in new[] { "first", "second" })
            questions.AddSort(new ScreenTask<ConfirmationPopup>(0, new ConfirmationPopupProperties(name, "", null, () => answers.Add(name)), frame));
        for (int i = 0; i < 2; i++)
        {
            run.Frames(40);
            frame.Close<ConfirmationPopup>();
        }
        run.Frames(40);
        Assert.Equal(["first", "second"], answers);
        Assert.True(frame.IsInteractable);
    }

    [Fact]
    public void Queued_screens_come_one_after_the_other_by_priority()
    {
        using var run = Headless.Start();
        var frame = Start(run);
        var queue = new ScreenQueueManager();
        // The lowest number goes first, whatever the order of adding, and nothing opens before the
        // next frames run.
        queue.AddSort(new ScreenTask<Third>(5, new Words("five"), frame));
        queue.AddSort(new ScreenTask<First>(1, null, frame));
        queue.AddSort(new ScreenTask<Second>(3, new Words("three"), frame));
        run.Frames(20);
        // Opened by hand, outside the queue, while First still shows. Closing it must not make the
        // queue go on, although the same screen also waits there with "five".
        frame.Open<Third>();
        run.Frames(20);
        frame.Close<Third>();
        run.Frames(20);
        Assert.False(frame.IsVisible<Second>());
        frame.Close<First>();
        run.Frames(40);
        frame.Close<Second>();
        run.Frames(40);
        Assert.True(frame.IsOpen<Third>());
        Assert.Equal(["First opening ", "Third opening ", "Second opening three", "Third opening five"], s_Seen.FindAll(s => s.Contains("opening")));
    }
}
