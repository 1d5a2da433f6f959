/*
 * Lets three named holders ask for a time scale at once and checks which one counts as they come
 * and go.
 */
using Tumbrix.Core;

namespace Tumbrix.Tests;

public sealed class TimeScaleManagerTests
{
    [Fact]
    public void The_slowest_wins_and_each_gives_back_only_what_he_held()
    {
        using var run = Headless.Start();
        using var time = new TimeScaleManager();
        float step = Time.Step;
        bool isBack = false;

        time.AnimateToTimeScale("hurry", 5, 0);
        Assert.Equal(5, Time.Scale);
        time.AnimateToTimeScale("aiming", 0.5f, 0.3f);
        run.Frames(20);
        Assert.Equal((0.5f, step * 0.5f), (Time.Scale, Time.Step));
        time.AnimateToTimeScale("popup", 0, 0);
        time.AnimateToTimeScale("aiming", 1, 0.2f, () => isBack = true);
        // These 0.26 s are enough for the change of 0.2 s although the popup holds the scale at 0,
        // so the animation does not run on scaled time.
        run.Frames(13);
        Assert.Equal((0f, 0f, true), (Time.Scale, Time.Step, isBack));
        time.AnimateToTimeScale("popup", 1, 0);
        // A scale of 1 gives the hold up. If it counted as a wish, 1 would win over 5.
        Assert.Equal(5, Time.Scale);
        time.AnimateToTimeScale("hurry", 1, 0);
        Assert.Equal((1f, step), (Time.Scale, Time.Step));
    }
}
