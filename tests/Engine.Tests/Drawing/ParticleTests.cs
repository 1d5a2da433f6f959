/*
 * Steps particle effects through frames of fixed length and checks how many particles live, when
 * the end is told, how single ones can be changed, and where they hit the ground. Make hands the
 * effect over in a static field, which Show reads while it is built, so the field must be set
 * before Create.
 */
namespace Tumbrix.Engine.Tests;

public class ParticleTests
{
    private sealed class Show : Component
    {
        public static Effect Effect = null!;
        public Particles Dust = null!;

        protected override void Build(Builder b) => b.With(out Dust, p => p.Effect = Effect);
    }

    private static Particles Make(Headless run, Effect effect)
    {
        Show.Effect = effect;
        return run.Create<Show>().Dust;
    }

    [Fact]
    public void APlayEmitsEndsAndTellsSoOnce()
    {
        using var run = Headless.Start();
        int ends = 0;
        var dust = Make(
            run,
            new Effect
            {
                Duration = 0.5f,
                Rate = 100,
                Bursts = [new() { At = 0.1f, Count = 7 }],
                Life = 0.3f,
            }
        );
        dust.Stopped += () => ends++;
        dust.Play();
        run.Frames(5, 0.02f);
        // After 0.1 s the rate has given 100 * 0.1 = 10 and the burst 7, so 17; the range allows
        // for one fewer.
        Assert.InRange(dust.Count, 16, 17);
        run.Frames(10, 0.02f);
        Assert.True(dust.IsPlaying);
        // In all 45 frames, 0.9 s, have passed: more than the 0.5 s of emitting and the 0.3 s that
        // the last particle lives.
        run.Frames(30, 0.02f);
        Assert.Equal((0, false, 1), (dust.Count, dust.IsPlaying, ends));
        dust.Play();
        run.Frames(10, 0.02f);
        // Stop ends the emitting but leaves living particles to finish; 0.4 s later they are gone
        // and the second end has been told.
        dust.Stop();
        Assert.True(dust.Count > 0);
        run.Frames(20, 0.02f);
        Assert.Equal((0, 2), (dust.Count, ends));
    }

    [Fact]
    public void EmittedOnesCanBeSteeredByHand()
    {
        using var run = Headless.Start();
        var dust = Make(
            run,
            new Effect
            {
                Max = 5,
                Life = 1,
                Speed = 0,
            }
        );
        Assert.Equal(3, dust.Emit(3));
        Assert.Equal(1, dust.Emit(new(1, 2, 3), new(0, 10, 0)));
        // Marks the fourth particle, so that it can be known again after the first is removed.
        dust.Items[^1].First = new(9);
        // Four of the five places are taken, so of three asked for only one is made.
        Assert.Equal(1, dust.Emit(3));
        dust.Items[0].TimeLeft = 0.01f;
        run.Frames(1, 0.1f);
        // The first is gone; the others keep their order.
        Assert.Equal(4, dust.Count);
        // The marked one has moved up from index 3 to 2, and its height is 2 + 10 * 0.1 = 3.
        Assert.Equal(new Vector3(1, 3, 3), dust.Items[2].Position);
        Assert.Equal(9, dust.Items[2].First.X);
        Assert.Equal(0.1f, dust.Items[2].Age, 0.001f);
    }

    [Fact]
    public void TheyBounce()
    {
        using var run = Headless.Start();
        var dust = Make(
            run,
            new Effect
            {
                Life = 0.2f,
                Speed = 0,
                Gravity = 10,
                Bounce = 0.5f,
            }
        );
        var hits = new List<Vector3>();
        dust.Collided += hits.Add;
        dust.Emit(new(4, 0.01f, 0), new(0, -1, 0));
        run.Frames(1, 0.02f);
        // In 0.02 s it falls at least 0.02 from a height of 0.01, so it would end below the
        // ground. The hit is told at height 0, where it crosses.
        Assert.Equal([new Vector3(4, 0, 0)], hits);
    }
}
