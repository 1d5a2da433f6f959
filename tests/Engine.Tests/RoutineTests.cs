/*
 * Checks how routines and awaited tasks advance with the frames of a headless run, and how
 * routines end with the node that runs them. Actor is an empty component that only serves as their
 * owner. Inner and Outer write their steps to the static s_Seen, so a test that reads it has to
 * clear it first. The frame counts fit a frame of 0.02 s.
 */
namespace Tumbrix.Engine.Tests;

public class RoutineTests
{
    private sealed class Actor : Component;

    private static readonly List<string> s_Seen = [];

    private static IEnumerator<Wait> Inner()
    {
        s_Seen.Add("inner");
        yield return Wait.Seconds(0.05f);
        s_Seen.Add("inner over");
    }

    private static IEnumerator<Wait> Outer()
    {
        try
        {
            s_Seen.Add("begin");
            yield return Wait.Seconds(0);
            yield return Wait.For(Inner());
            s_Seen.Add("after inner");
            yield return Wait.Frame;
            s_Seen.Add("next frame");
            yield return Wait.Until(() => false);
        }
        finally
        {
            s_Seen.Add("finally");
        }
    }

    [Fact]
    public void One_that_waits_for_another_does_not_go_on_when_their_node_ends()
    {
        using var run = Headless.Start();
        var actor = run.Create<Actor>();
        bool wentOn = false;
        IEnumerator<Wait> After(Routine first)
        {
            yield return Wait.For(first);
            wentOn = true;
        }
        // The inner call runs first and yields the routine that After waits for; both belong to
        // the actor and end with it.
        actor.Run(After(actor.Run(Inner())));
        actor.Destroy();
        run.Frames(10);
        Assert.False(wentOn);
    }

    [Fact]
    public void OneThatSleepsGoesOnOnlyWhenWokenAndAllocatesNothing()
    {
        using var run = Headless.Start();
        var actor = run.Create<Actor>();
        int rounds = 0;
        var routine = actor.Run(Work());
        // It still waits for a frame, not to be woken, so there is nothing to wake.
        Assert.False(routine.Wake());
        run.Frames(5);
        Assert.Equal(1, rounds);

        long before = GC.GetAllocatedBytesForCurrentThread();
        // The result is kept and checked later, so that only Wake stands between the two readings.
        bool woke = routine.Wake();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.True(woke);
        run.Frames(5);
        Assert.Equal(2, rounds);

        actor.Active = false;
        Assert.False(routine.Wake());

        IEnumerator<Wait> Work()
        {
            while (true)
            {
                yield return Wait.Frame;
                rounds++;
                yield return Wait.Woken;
            }
        }
    }

    [Fact]
    public void RunsWaitsAndIsStoppedWithItsNode()
    {
        s_Seen.Clear();
        using var run = Headless.Start();
        var actor = run.Create<Actor>();
        var routine = actor.Run(Outer());
        Assert.Equal(["begin", "inner"], s_Seen);
        // Two frames make 0.04 s, less than the 0.05 s of Inner; the third makes 0.06 s and
        // carries Outer on to its Wait.Frame.
        run.Frames(2);
        Assert.Equal(2, s_Seen.Count);
        run.Frames(1);
        Assert.Equal(["inner over", "after inner"], s_Seen[2..]);
        run.Frames(5);
        Assert.Equal("next frame", s_Seen[^1]);
        // Outer hangs in a wait that never comes true, so only the switch-off can bring it to its
        // finally.
        actor.Active = false;
        Assert.False(routine.IsRunning);
        Assert.Equal("finally", s_Seen[^1]);
        Assert.False(actor.Run(Outer()).IsRunning);
    }

    [Fact]
    public void TasksGoOnInTheGamesTime()
    {
        using var run = Headless.Start();
        int steps = 0;
        async Task Play()
        {
            await Async.Seconds(0.1f);
            steps++;
            await Async.Frame();
            steps++;
        }
        _ = Play();
        // This is 0.08 s, still short of the 0.1 s.
        run.Frames(4);
        Assert.Equal(0, steps);
        run.Frames(10);
        Assert.Equal(2, steps);
    }
}
