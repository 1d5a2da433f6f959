using Tumbrix.Core;

namespace Tumbrix.Tests;

public sealed class TimeScaleManagerTests
{
    [Fact]
    public void The_last_caller_wins_and_time_comes_back_from_standstill()
    {
        using var run = Headless.Start();
        var manager = new TimeScaleManager();
        float step = Time.Step;
        var heard = new List<string>();

        manager.AnimateToTimeScale(0, 0.2f, () => heard.Add("dropped"));
        run.Frames(5);
        manager.AnimateToTimeScale(0, 0, () => heard.Add("still"));
        run.Frames(2);
        Assert.Equal((0f, 0f), (Time.Scale, Time.Step));

        manager.AnimateToTimeScale(0.5f, 0.3f, () => heard.Add("slow"));
        run.Frames(20);
        Assert.Equal((0.5f, step * 0.5f), (Time.Scale, Time.Step));
        Assert.Equal(["still", "slow"], heard);
    }
}
