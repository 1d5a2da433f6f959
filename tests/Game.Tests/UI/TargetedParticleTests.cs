using Tumbrix.UI;

namespace Tumbrix.Tests;

public sealed class TargetedParticleTests
{
    [Fact]
    public void Far_counters_take_longer_and_nobody_has_to_wait_for_them()
    {
        using var run = Headless.Start();
        var flight = new Flight { Effect = "fx/flying-coin", LifetimeDependingOnDistance = true };
        var spawner = run.Create(new Template<TargetedParticleSpawner>(s => s.Flight = flight));
        var seen = new List<string>();
        spawner.EmitParticleAtPositionToTarget(default, new(1, 0, 0), 2, () => seen.Add("near"), () => seen.Add("all near"));
        spawner.EmitParticleAtPositionToTarget(default, new(3, 0, 0), 1, () => seen.Add("far"), () => seen.Add("all far"));
        run.Frames(40);
        Assert.Equal(["near", "near", "all near"], seen);
        spawner.DoAllDelayedCalls();
        Assert.Equal(["far", "all far"], seen[3..]);
        Assert.Equal(1, spawner.Below<Particles>()!.Items.Length);
        run.Frames(100);
        Assert.Equal(5, seen.Count);

        int landed = 0;
        spawner.Send(default, new(3, 0, 0), 10, onLand: carried => landed += carried);
        run.Frames();
        spawner.Clear();
        Assert.Equal((10, 0), (landed, spawner.Below<Particles>()!.Items.Length));
    }
}
