/*
 * Checks when flying particles report their landing and that flights neither disturb each other
 * nor allocate once warmed up. A TargetedParticleSpawner sends particles from a place to a target
 * and calls back for each that lands and once for the whole group. The tests run frames until the
 * sparks have landed, or make the calls come early.
 */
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
        // The near target is 1 away and the far one 3, so after 40 frames only the near group has
        // landed.
        Assert.Equal(["near", "near", "all near"], seen);
        // The outstanding calls come at once while the particle flies on; its real landing must
        // not repeat them, so the count stays at five.
        spawner.DoAllDelayedCalls();
        Assert.Equal(["far", "all far"], seen[3..]);
        Assert.Equal(1, spawner.Below<Particles>()!.Items.Length);
        run.Frames(100);
        Assert.Equal(5, seen.Count);

        int landed = 0;
        spawner.Send(default, new(3, 0, 0), 10, onLand: carried => landed += carried);
        run.Frames();
        // Clearing pays out all ten that were carried and removes their particles, so nothing sent
        // is lost.
        spawner.Clear();
        Assert.Equal((10, 0), (landed, spawner.Below<Particles>()!.Items.Length));
    }

    [Fact]
    public void Other_effects_do_not_change_when_sparks_land()
    {
        // The frames of all ten landings are compared between two runs, one with seven unrelated
        // particles in the same effect.
        Assert.Equal(Landings(otherParticles: 0), Landings(otherParticles: 7));

        static List<long> Landings(int otherParticles)
        {
            using var run = Headless.Start();
            var spawner = run.Create(Sparks);
            spawner.Below<Particles>()!.Emit(otherParticles);
            var frames = new List<long>();
            spawner.EmitParticleAtPositionToTarget(default, Vector3.One, 10, () => frames.Add(Time.Frame));
            run.Frames(60);
            Assert.Equal(10, frames.Count);
            return frames;
        }
    }

    [Fact]
    public void Sparks_allocate_nothing_once_as_many_have_flown()
    {
        using var run = Headless.Start();
        var spawner = run.Create(Sparks);
        Action landed = () => { };
        // The first flight lets buffers grow to their size; only the second is measured.
        Fly();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Fly();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Fly()
        {
            spawner.EmitParticleAtPositionToTarget(default, Vector3.One, 10, landed);
            run.Frames(60);
        }
    }

    private static Template<TargetedParticleSpawner> Sparks => new(s => s.Flight = Content.Get<Flight>("ui/flights/ultimate")!);
}
