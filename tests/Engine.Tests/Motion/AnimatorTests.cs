/*
 * Checks how clips, flags, loops, timelines and tracks play on a component, frame by frame. Card
 * declares its clips in Build and gathers callbacks, ends and signals in Log; a test drives it
 * through Anim or Attack, runs frames, then reads the log with Seen. Stage and Light do the same
 * for the weights of overlapping track clips. The numbers rest on frames of 0.02 seconds, the
 * first of which adds no time, so six frames reach 0.1.
 */
namespace Tumbrix.Engine.Tests;

public class AnimatorTests
{
    private sealed class Card : Component, ISignalReceiver
    {
        public Node Icon = null!;
        public Timeline Attack = null!;
        public readonly List<string> Log = [];

        /// <summary>
        /// A key without a from starts where the node stands, so a test can move Icon first. In
        /// Show the move begins at 0.1 and fills the rest of the 0.2 seconds.
        /// </summary>
        protected override void Build(Builder b) =>
            b.Child("Yard", y => y.Child(out Icon))
                .Clip("Show", 0.2f, k => k.ScaleTo("Icon", 1, from: 0).LocalMoveTo("Icon", 4, Axis.X, at: 0.1f).At(0.1f, () => Log.Add("coins")))
                .Clip("Selected", 0.1f, k => k.LocalMoveTo("Icon", 1, Axis.Y))
                .Clip("Open", 0.1f, k => k.Active("Icon", false, at: 0.06f))
                .Clip("!Open", 0.06f, k => k.Active("Icon", true))
                .Clip("Idle", 0.1f, k => k.LocalTurnTo("Icon", 360).Loop())
                .Clip("Fill", 1, k => k.ScaleTo(5, from: 1))
                .Timeline(out Attack, 0.2f, k =>
                    k.At(0.1f, () => Log.Add("strike")).Signal(0.04f, "run").Signal(0.05f, "stop").Signal(0.06f, "late")
                );

        protected override void OnCreate() => Anim.Ended += name => Log.Add($"{name} ended");

        public void OnSignal(object data)
        {
            Log.Add((string)data);
            // The pause comes from inside a signal: "late" is due at 0.06, in the very frame that
            // delivers "stop" at 0.05, and must still be held back.
            if (data is "stop")
                Attack.Pause();
        }

        /// <summary>
        /// The tests run this on another component than the card that plays, so the waiter lives on
        /// when the card sleeps or is destroyed.
        /// </summary>
        public IEnumerator<Wait> Present(params string[] names)
        {
            foreach (string name in names)
            {
                yield return Anim.Play(name);
                Log.Add($"after {name}");
            }
        }

        /// <summary>
        /// Empties the log too, so each assertion sees only what came since the last one.
        /// </summary>
        public string Seen()
        {
            string all = string.Join(", ", Log);
            Log.Clear();
            return all;
        }
    }

    [Fact]
    public void PosesAtOnceAndEndsOnce()
    {
        using var run = Headless.Start();
        var card = run.Create<Card>();
        card.Icon.LocalPosition = new(2, 0, 0);
        card.Anim.Play("Show");
        // Play sets the first pose before any frame has run.
        Assert.Equal((0f, 0.2f, "Show"), (card.Icon.Scale.X, card.Anim.Length, card.Anim.Current));
        run.Frames(6);
        // 0.1 seconds in, the scaling is half done, while the move is only about to start from the
        // 2 set above.
        Assert.Equal(0.5f, card.Icon.Scale.X, 3);
        Assert.Equal(2, card.Icon.LocalPosition.X, 2);
        Assert.Equal("coins", card.Seen());
        run.Frames(5);
        Assert.Equal((1f, 4f), (card.Icon.Scale.X, card.Icon.LocalPosition.X));
        Assert.Equal("Show ended", card.Seen());
        run.Frames(5);
        Assert.Equal("", card.Seen());
        Assert.True(card.Anim.Progress >= 1);
    }

    [Fact]
    public void FlagsPlayThereAndBack()
    {
        using var run = Headless.Start();
        var card = run.Create<Card>();
        var anim = card.Anim;
        // Clearing a flag that was never set plays nothing; the log below holds a single end.
        anim.Set("Selected", false);
        anim.Set("Selected", true);
        run.Frames(7);
        Assert.Equal((1f, "Selected ended"), (card.Icon.LocalPosition.Y, card.Seen()));

        // Back, and forward again before it has arrived: no jump.
        anim.Set("Selected", false);
        run.Frames(3);
        // Three frames are 0.04 of the 0.1 seconds back, so Y has gone from 1 to 0.6.
        Assert.Equal(0.6f, card.Icon.LocalPosition.Y, 2);
        anim.Set("Selected", true);
        Assert.Equal(0.6f, card.Icon.LocalPosition.Y, 2);
        run.Frames(7);
        Assert.Equal(1, card.Icon.LocalPosition.Y, 3);
        card.Log.Clear();

        // Its way back follows the clip that plays meanwhile.
        anim.Play("Show");
        anim.Set("Selected", false);
        run.Frames(11);
        Assert.Equal(("Selected", 1f), (anim.Current, card.Icon.LocalPosition.Y));
        run.Frames(6);
        Assert.Equal((0f, "coins, Show ended, Selected ended"), (card.Icon.LocalPosition.Y, card.Seen()));

        // One with a clip for the way back.
        anim.Set("Open", true);
        run.Frames(8);
        Assert.False(card.Icon.Active);
        anim.Set("Open", false);
        // The key of !Open lies at time 0, so it acts before a frame has run.
        Assert.True(card.Icon.Active);
        run.Frames(8);
        Assert.Equal("Open ended, !Open ended", card.Seen());
    }

    [Fact]
    public void LoopsReturnWhileTheirFlagIsTrue()
    {
        using var run = Headless.Start();
        var card = run.Create<Card>();
        var anim = card.Anim;
        anim.Set("Idle", true);
        run.Frames(20);
        // Twenty frames hold several passes of 0.1 seconds, yet the end is told once.
        Assert.Equal("Idle ended", card.Seen());
        anim.Play("Selected");
        run.Frames(8);
        Assert.Equal("Idle", anim.Current);
        anim.Next("Show");
        run.Frames(6);
        Assert.Equal("Show", anim.Current);
        run.Frames(11);
        Assert.Equal("Idle", anim.Current);
        anim.Set("Idle", false);
        Assert.Equal("", anim.Current);
        // A number instead of a flag places the clip at that part of its length: a quarter of the
        // way from 1 to 5 is 2.
        anim.Set("Fill", 0.25f);
        Assert.Equal(2, card.Scale.X);
    }

    [Fact]
    public void NoWaiterHangs()
    {
        using var run = Headless.Start();
        Card card = run.Create<Card>(),
            watcher = run.Create<Card>();
        var errors = new List<string>();
        // Here Log is the engine's log, not the card's list.
        Log.Handler = line => errors.Add(line.Text);
        // No clip is called "Missing", and waiting for it must end all the same.
        watcher.Run(card.Present("Missing", "Show", "Idle"));
        run.Frames(3);
        Assert.Equal("Missing ended, after Missing", card.Seen());
        // This cuts Show off and ends it at once; the waiter goes on in a later frame, where its
        // Idle cuts Selected off in turn.
        card.Anim.Play("Selected");
        Assert.Equal("Show ended", card.Seen());
        run.Frames(3);
        Assert.Equal("after Show, Selected ended", card.Seen());
        card.Active = false;
        Assert.Equal("Idle ended", card.Seen());
        run.Frames();
        Assert.Equal("after Idle", card.Seen());

        // What is asked of a sleeping card happens when it wakes.
        watcher.Run(card.Present("Show"));
        run.Frames(20);
        Assert.Equal("", card.Seen());
        card.Active = true;
        Assert.Equal(0, card.Icon.Scale.X);
        run.Frames(20);
        Assert.Equal("coins, Show ended, after Show", card.Seen());
        watcher.Run(card.Present("Show"));
        card.Destroy();
        run.Frames(2);
        // The waiter is let go although the log shows no end of the clip.
        Assert.Equal("after Show", card.Seen());
        Assert.Single(errors);
    }

    [Fact]
    public void TimelineHoldsSignalsBackWhilePaused()
    {
        using var run = Headless.Start();
        var card = run.Create<Card>();
        card.Attack.Stopped += () => card.Log.Add("stopped");
        var play = card.Attack.Play();
        // Asked again while it plays, the timeline gives back the same wait.
        Assert.Same(play, card.Attack.Play());
        run.Frames(10);
        Assert.Equal("run, stop", card.Seen());
        card.Attack.Resume();
        run.Frames(10);
        Assert.Equal("late, strike, stopped", card.Seen());
        // Play begins from a time set before it, so the three signals due before 0.09 stay silent.
        // Switching the card off then raises Stopped.
        card.Attack.Time = 0.09f;
        card.Attack.Play();
        run.Frames(3);
        card.Active = false;
        Assert.Equal("strike, stopped", card.Seen());
    }

    private sealed class Light : ITrack
    {
        public readonly List<string> Seen = [];

        /// <summary>
        /// The weights are written down at once, since a span cannot be kept in a field.
        /// </summary>
        public void Mix(IReadOnlyList<object> clips, ReadOnlySpan<float> weights) => Seen.Add($"{weights[0]:0.0} {weights[1]:0.0}");

        public void End() => Seen.Add("end");
    }

    private sealed class Stage : Component
    {
        public Timeline Show = null!;
        public readonly Light Light = new();

        protected override void Build(Builder b) =>
            b.Timeline(out Show, 0.08f, k => k.Track(Light, "red", 0, 0.06f).Track(Light, "blue", 0.02f, 0.06f));
    }

    [Fact]
    public void TracksFadeWhereTheirClipsOverlap()
    {
        using var run = Headless.Start();
        var stage = run.Create<Stage>();
        stage.Show.Play();
        run.Frames(6);
        // Red covers 0 to 0.06 and blue 0.02 to 0.08. At 0.04, halfway through what they share,
        // each weighs half; at 0.08 both are out.
        Assert.Equal(["1.0 0.0", "1.0 0.0", "1.0 0.0", "0.5 0.5", "0.0 1.0", "0.0 0.0", "end"], stage.Light.Seen);
    }

    [Fact]
    public void PlayingAllocatesNothing()
    {
        using var run = Headless.Start();
        var card = run.Create<Card>();
        card.Anim.Set("Idle", true);
        card.Anim.Set("Fill", 0f);
        // Run in first, so that the loop's first end, whose log line allocates, falls before the
        // count.
        run.Frames(20);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 50; i++)
        {
            card.Anim.Set("Fill", i * 0.01f);
            run.Frames();
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
