/*
 * Checks when tweens begin, what they write to a node and how they end. Each test starts its own
 * run, sets tweens going on a Box or on none, and compares places or a log of callbacks after a
 * number of frames. A frame lasts 0.02 seconds, and a tween's first frame counts as time 0, so a
 * length of 0.1 is full in the sixth. Follow lets a test see when a waiting coroutine goes on.
 */
namespace Tumbrix.Engine.Tests;

public class TweenTests
{
    private sealed class Box : Component
    {
        public IEnumerator<Wait> Follow(Tween tween, List<string> log)
        {
            yield return tween;
            log.Add("waited");
        }
    }

    [Fact]
    public void ReadsItsStartAfterTheDelayAndEndsExactly()
    {
        using var run = Headless.Start();
        var box = run.Create<Box>();
        var log = new List<string>();
        var tween = box.LocalMoveTo(3, 0.1f, Axis.X).After(0.04f).Ease(Ease.OutBack).OnBegin(() => log.Add("begin")).Then(() => log.Add("end"));
        box.Run(box.Follow(tween, log));
        run.Frames(2);
        // Moved during the delay: had the tween read its start when it was made, X would begin at
        // 0. Y is 7 to show that a tween on X alone leaves it be.
        box.LocalPosition = new(1, 7, 0);
        Assert.Empty(log);
        run.Frames(1);
        Assert.Equal((1f, "begin"), (box.LocalPosition.X, Assert.Single(log)));
        run.Frames(3);
        // 0.06 of 0.1 seconds in, OutBack has overshot its goal, which it must still hit exactly
        // at the end.
        Assert.True(box.LocalPosition.X > 3 && tween.IsRunning && box.IsTweening);
        run.Frames(3);
        Assert.Equal(new(3, 7, 0), box.LocalPosition);
        Assert.Equal(["begin", "end", "waited"], log);
        Assert.False(box.IsTweening);
    }

    [Fact]
    public void SeveralMoveOneNodeTogether()
    {
        using var run = Headless.Start();
        var box = run.Create<Box>();
        box.LocalMoveTo(2, 0.2f, Axis.X);
        box.LocalMoveTo(4, 0.1f, Axis.Z);
        box.Jump(1, 2, 0.2f);
        box.Jump(5, 1, 0.16f);
        run.Frames(12);
        // The four tweens overlap in time. Both jumps must leave nothing behind, though they end
        // in different frames, while the moves on X and Z arrive.
        Assert.True(Vector3.Distance(new(2, 0, 4), box.LocalPosition) < 1e-4f, $"{box.LocalPosition}");
    }

    [Fact]
    public void TurnsTheShortWayOrAsTheNumberSays()
    {
        using var run = Headless.Start();
        var box = run.Create<Box>();
        box.LocalEuler = new(0, 350, 0);
        box.LocalTurnTo(new Vector3(0, 30, 0), 0.2f);
        run.Frames(6);
        // From 350 to 30 the short way is 40 degrees forward; half of it gives 370, which reads as
        // 10.
        Assert.Equal(10, box.LocalEuler.Y, 2);
        box.StopTweens();
        box.LocalEuler = default;
        // A plain number is an angle to run through: by the short way, 360 would be no turn at
        // all.
        box.LocalTurnTo(360, 0.2f);
        run.Frames(6);
        Assert.Equal(180, box.LocalEuler.Y, 2);
    }

    [Fact]
    public void SequencesKeepTimeAndOrder()
    {
        using var run = Headless.Start();
        var box = run.Create<Box>();
        var log = new List<string>();
        void Note(string what) => log.Add($"{what} {Time.Now:0.00}");
        Tween
            .Sequence(
                box.ScaleTo(2, 0.05f).Then(() => Note("grown")),
                Tween.Together(box.LocalMoveTo(1, 0.1f, Axis.X), Tween.Pause(0.07f).Then(() => Note("paused"))),
                Tween.Call(() => Note("called")),
                box.ScaleTo(1, 0.05f)
            )
            .Then(() => Note("over"));
        run.Frames(20);
        // The first frame begins it; 0.05 and 0.15 lie between two frames, and what is left over counts for the next part.
        Assert.Equal(["grown 0.08", "paused 0.14", "called 0.18", "over 0.22"], log);
        Assert.Equal((1f, 1f), (box.Scale.X, box.LocalPosition.X));
    }

    [Fact]
    public void LoopsRunThereAndBack()
    {
        using var run = Headless.Start();
        var box = run.Create<Box>();
        var seen = new List<float>();
        // There and back count as two loops, so five frames see every value and the other three
        // add none.
        Tween.Value(0, 1, 0.04f, seen.Add).Loops(2, back: true);
        run.Frames(8);
        Assert.Equal([0, 0.5f, 1, 0.5f, 0], seen);

        var road = new List<float>();
        box.MoveTo(1, 0.02f, Axis.X);
        var there = Tween.Sequence(box.LocalMoveTo(2, 0.04f, Axis.X), box.LocalMoveTo(3, 0.02f, Axis.X)).Loops(-1, back: true);
        for (int i = 0; i < 8; i++)
        {
            run.Frames(1);
            road.Add(box.LocalPosition.X);
        }
        // The parts take two frames and one, a unit each, so the way turns at 3 and again at 0.
        // The MoveTo above, on the same axis, leaves no mark on it.
        Assert.Equal([0, 1, 2, 3, 2, 1, 0, 1], road.Select(x => MathF.Round(x)));
        there.Kill();
        Assert.False(there.IsRunning);
    }

    [Fact]
    public void WhatIsDestroyedEndsSilently()
    {
        using var run = Headless.Start();
        Box gone = run.Create<Box>(),
            coin = run.Create<Box>();
        var log = new List<string>();
        gone.ScaleTo(2, 0.1f).Then(() => log.Add("wrong"));
        Tween.Later(0.1f, () => log.Add("wrong"), owner: gone);
        Tween.Sequence(gone.MoveTo(Vector3.One, 0.1f), Tween.Call(() => log.Add("wrong")));
        // The coin is destroyed only once its own part is done, so the rest of the sequence, which
        // does not touch it, still runs.
        Tween.Sequence(coin.MoveTo(Vector3.One, 0.02f).Then(coin.Destroy), Tween.Pause(0.1f), Tween.Call(() => log.Add("coin has come")));
        var kept = Tween.Later(5, () => log.Add("finished"));
        run.Frames(1);
        gone.Destroy();
        run.Frames(20);
        // Finish runs the callback now, long before its five seconds are over.
        kept.Finish();
        Assert.Equal(["coin has come", "finished"], log);
    }

    [Fact]
    public void PunchSwingsAndComesBack()
    {
        using var run = Headless.Start();
        var box = run.Create<Box>();
        box.PunchScale(new(1, 0, 0), 0.8f, vibrato: 2, elasticity: 0.5f);
        run.Frames(11);
        // The swings peak at a quarter and three quarters of the 0.8 seconds and fade with the
        // time left, to 0.75 and 0.25. The one that goes back is also multiplied by the
        // elasticity.
        Assert.Equal(1 + 0.75f, box.Scale.X, 3);
        run.Frames(20);
        Assert.Equal(1 - 0.25f * 0.5f, box.Scale.X, 3);
        run.Frames(10);
        Assert.Equal(Vector3.One, box.Scale);
    }

    [Fact]
    public void RunningTweensAllocateNothing()
    {
        using var run = Headless.Start();
        var box = run.Create<Box>();
        box.ScaleTo(2, 10);
        box.LocalTurnTo(90, 10);
        Tween.Sequence(box.LocalMoveTo(Vector3.One, 10), Tween.Pause(1));
        // With ten seconds to run, the moves go on through the whole count, so this measures
        // running tweens and not their making or ending.
        run.Frames(50);
        long before = GC.GetAllocatedBytesForCurrentThread();
        run.Frames(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
