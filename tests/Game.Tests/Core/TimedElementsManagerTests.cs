/*
 * Tests when TimedElementsManager updates its elements and what it tells them. Element notes the
 * time that each update brings and can run an action of the test in the middle of it.
 */
using Tumbrix.Core;

namespace Tumbrix.Tests;

public class TimedElementsManagerTests
{
    [Fact]
    public void Elements_are_updated_in_their_period_until_they_have_had_enough()
    {
        using var run = Headless.Start();
        var manager = new TimedElementsManager();
        var twice = new Element { Left = 2 };
        var near = new Element { Left = 9 };
        var always = new Element { Left = 99 };
        manager.AddForSeconds(twice, 2);
        manager.AddForSeconds(near, 2.005f);
        manager.AddToTick(always);
        for (int i = 0; i < 9; i++)
        {
            // With steps of 0.75 s a period of 2 s is first passed at 2.25 s, and this real time
            // is handed on. Nine steps, 6.75 s, hold three such turns, of which the first element
            // takes two.
            run.Frames(1, 0.75f);
            manager.Tick();
        }
        Assert.Equal([2.25f, 2.25f], twice.Times);
        Assert.Equal(3, near.Times.Count);
        Assert.Equal(9, always.Times.Count);
    }

    [Fact]
    public void One_that_takes_another_out_or_fails_is_updated_once_like_the_rest()
    {
        using var run = Headless.Start();
        Log.Handler = _ => { };
        var manager = new TimedElementsManager();
        var (first, second, last) = (new Element { Left = 9 }, new Element { Left = 9 }, new Element { Left = 9 });
        // The element added last is updated first, so it takes the first one out before its turn.
        // The second must still get exactly one update, and the exception must not leave Tick.
        last.Updated = () =>
        {
            manager.RemoveFromTick(first);
            throw new InvalidOperationException("meant to fail");
        };
        foreach (var element in new[] { first, second, last })
            manager.AddToTick(element);
        run.Frames();
        manager.Tick();
        Assert.Equal((0, 1, 1), (first.Times.Count, second.Times.Count, last.Times.Count));
    }

    private sealed class Element : ITimedElement
    {
        public Action? Updated;
        public readonly List<float> Times = [];
        public int Left;

        public bool UpdateForTime(float deltaTime)
        {
            Times.Add(deltaTime);
            Updated?.Invoke();
            // With Left at 2 the first update gives true and the second false, which ends the
            // updates.
            return --Left > 0;
        }
    }
}
