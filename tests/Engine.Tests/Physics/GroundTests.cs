/*
 * Checks bodies that move over the ground: how they keep their speed, push each other apart, stop
 * at walls, set off triggers and are drawn between steps. The tests make bodies with Body, set
 * velocities or places, run frames and compare places with Near. A frame lasts 0.02 seconds unless
 * a test says otherwise, so speed times 0.02 is the way covered in one. Gate listens for whoever
 * enters a shape that is not solid.
 */
using System.Runtime.CompilerServices;

namespace Tumbrix.Engine.Tests;

public class GroundTests
{
    private sealed class Field : Component;

    private sealed class Gate : Component, ITrigger
    {
        public readonly List<string> Heard = [];

        protected override void Build(Builder b) =>
            b.With<GroundShape>(s =>
            {
                // Not solid: bodies pass through, and only OnEnter tells of them.
                s.Solid = false;
                s.Size = new(4, 0.1f);
            });

        public void OnEnter(Thing other) => Heard.Add(other.Name);
    }

    /// <summary>
    /// The given values run last and can override the radius, place and name set here.
    /// </summary>
    private static GroundBody Body(Headless run, string name, Vector3 at, Action<GroundBody>? values = null)
    {
        var body = run.Create<GroundBody>(values: b =>
        {
            b.Radius = 0.5f;
            b.LocalPosition = at;
            b.Name = name;
            values?.Invoke(b);
        });
        return body;
    }

    private static void Near(Vector3 expected, Vector3 found) =>
        Assert.True(Vector3.Distance(expected, found) < 1e-3f, $"{expected} expected, {found} found");

    [Fact]
    public void ABodyThatIsGoneIsNotKept()
    {
        using var run = Headless.Start();
        var field = run.Create<Field>();
        var body = LiveAndGo();
        run.Frames(2);
        GC.Collect();
        Assert.False(body.IsAlive);

        // Kept out of line, so that no local of the calling test holds the body when the collector
        // runs.
        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference LiveAndGo()
        {
            var walker = field.Instantiator.Create<GroundBody>(field);
            run.Frames(2);
            walker.Destroy();
            return new(walker);
        }
    }

    [Fact]
    public void TimeThatIsStoppedBeforeTheFramesStepsLosesNobody()
    {
        using var run = Headless.Start();
        var pressed = Body(run, "pressed", new(0.6f, 0, 0));
        Body(run, "post", new(0, 0, 0), b => b.Fixed = true);
        float step = Time.Step;
        foreach (float scale in new[] { 0, 1f })
        {
            // Posted work runs within the coming frames, not here, so the time scale and step
            // change while a frame is under way. The first round stops time with a step of zero,
            // the second restores it.
            SynchronizationContext.Current!.Post(_ => (Time.Scale, Time.Step) = (scale, step * scale), null);
            run.Frames(3);
        }
        // The bodies overlap by 0.4, and the post is fixed, so the other goes the whole way from
        // 0.6 to 1 once time runs again.
        Near(new(1, 0, 0), pressed.Position);
    }

    [Fact]
    public void VelocityStaysAndActivationClearsIt()
    {
        using var run = Headless.Start();
        var body = Body(run, "runner", new(0, 1, 0));
        body.Velocity = new(1, 0, 2);
        run.Frames(50);
        // Fifty frames are one second: the velocity, set once, is not used up.
        Near(new(1, 1, 2), body.Position);
        body.Position = new(0, 3, 0);
        body.Velocity = new(0, 4, 0);
        run.Frames(20);
        Assert.True(body.Position.Y > 3.5f);
        run.Frames(100);
        // What goes up comes back to the height it was placed at, not to zero.
        Near(new(0, 3, 0), body.Position);
        body.Velocity = Vector3.UnitX;
        body.Active = false;
        // Switching it off and on again drops the velocity; otherwise five frames would carry it
        // 0.1 along X.
        body.Active = true;
        run.Frames(5);
        Near(new(0, 3, 0), body.Position);
    }

    [Fact]
    public void OverlapsPartByMass()
    {
        using var run = Headless.Start();
        GroundBody light = Body(run, "light", new(0, 0, 0)),
            heavy = Body(run, "heavy", new(0.4f, 0, 0), b => b.Mass = 3);
        GroundBody post = Body(run, "post", new(0, 0, 9), b => b.Fixed = true),
            guest = Body(run, "guest", new(0, 0, 9.1f), b => b.Scale = new(2));
        GroundBody high = Body(run, "high", new(0.1f, 5, 0));
        run.Frames(10);
        // Two radii of 0.5 and a distance of 0.4 leave 0.6 to part. With masses in the ratio of 1
        // to 3, the light one goes 0.45 and the heavy one 0.15.
        Near(new(-0.45f, 0, 0), light.Position);
        Near(new(0.55f, 0, 0), heavy.Position);
        Near(new(0, 0, 9), post.Position);
        // Scale counts for the radius: 1 for the guest and 0.5 for the post put it 1.5 away from
        // 9.
        Near(new(0, 0, 10.5f), guest.Position);
        // Five units higher up, it overlaps nobody and stays.
        Near(new(0.1f, 5, 0), high.Position);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(30)]
    [InlineData(900)]
    public void NothingPassesThroughASolidOne(float speed)
    {
        using var run = Headless.Start();
        var wall = run.Create<GroundShape>(values: s =>
        {
            s.Size = new(20, 0.01f);
            s.LocalPosition = new(0, 0, 5);
        });
        GroundBody runner = Body(run, "runner", new(0, 0, 0)),
            left = Body(run, "left", new(-3, 0, -9)),
            right = Body(run, "right", new(3, 0, -9));
        runner.Velocity = new(0.1f, 0, speed);
        left.Velocity = new(speed, 0, 0);
        right.Velocity = new(-speed, 0, 0);
        run.Frames(60);
        // At 900 a step covers 18 units, far more than the wall is thick, yet the runner stops at
        // the wall's face less its own radius. Along the wall it keeps its 0.1 a second, 0.12
        // after sixty frames.
        Assert.Equal(5 - 0.005f - 0.5f, runner.Position.Z, 2);
        Assert.Equal(0.12f, runner.Position.X, 2);
        // These two run head on at each other and must not change sides, even when one step is
        // longer than the gap between them.
        Assert.True(left.Position.X < right.Position.X);

        // The wall comes to the runner, and takes it along.
        runner.Velocity = default;
        // The way is 25 long, so the wall comes at the given speed on average. Moving on the step
        // clock lets it push the runner.
        wall.MoveTo(-20, 25 / speed, Axis.Z).On(Clock.Step);
        run.Frames(300);
        Assert.Equal(-20 - 0.505f, runner.Position.Z, 2);
        // Setting the position is a jump, not a movement: the wall passes over the runner's place
        // without taking it along.
        wall.Position = new(0, 0, -40);
        run.Frames(3);
        Assert.Equal(-20 - 0.505f, runner.Position.Z, 2);
    }

    [Theory]
    [InlineData(0.01f, 0)]
    [InlineData(0.25f, 0)]
    [InlineData(-0.25f, 90)]
    public void WhoRunsAgainstTheEndOfAWallGetsPastIt(float x, float turn)
    {
        using var run = Headless.Start();
        run.Create<GroundShape>(values: wall =>
        {
            // Both forms cover the same ground, 0.6 wide and 4 long, so the turned wall must
            // behave like the straight one.
            wall.Size = turn == 0 ? new(0.6f, 4) : new(4, 0.6f);
            wall.LocalRotation = Euler.Yaw(turn);
            wall.LocalPosition = new(0, 0, 5);
        });
        var champion = Body(run, "champion", new(x, 0, 0), b => b.Radius = 0.8f);
        champion.Velocity = new(0, 0, 3);
        run.Frames(500);
        // The far end of the wall lies at 5 + 2 = 7. The velocity points straight along Z, so the
        // wall itself must let the body slide off, on the side where it already stands.
        Assert.True(champion.Position.Z > 7, $"stands at {champion.Position}");
        Assert.Equal(MathF.Sign(x), MathF.Sign(champion.Position.X));
    }

    [Fact]
    public void WhoEntersIsToldOnceAndInOrder()
    {
        using var run = Headless.Start();
        var gate = run.Create<Gate>(values: g => g.LocalPosition = new(0, 0, 8));
        GroundBody second = Body(run, "second", new(1.2f, 0, 0)),
            first = Body(run, "first", new(-1.2f, 0, 0)),
            ghost = Body(run, "ghost", new(0, 0, 0));
        // Layers 0 and 5 no longer meet, so the ghost runs through the middle of the gate unheard.
        Physics.Ignore(0, 5);
        ghost.Layer = 5;
        foreach (var body in new[] { first, second, ghost })
            body.Velocity = new(0, 0, 400);
        run.Frames(3);
        // Both reach the gate in the same step, at the same Z. They are told in the order they
        // were made, not in that of their velocities.
        Assert.Equal("second, first", Heard());
        first.Velocity = second.Velocity = default;
        // Being placed inside counts as entering, and so does waking up there, as the next round
        // shows.
        first.Position = new(0, 0, 8);
        run.Frames(3);
        Assert.Equal("first", Heard());
        first.Active = false;
        first.Active = true;
        run.Frames(3);
        Assert.Equal("first", Heard());

        string Heard()
        {
            string all = string.Join(", ", gate.Heard);
            gate.Heard.Clear();
            return all;
        }
    }

    [Fact]
    public void IsDrawnBetweenItsLastTwoPlaces()
    {
        using var run = Headless.Start();
        var body = Body(run, "runner", default);
        var hat = new Node("Hat", body) { LocalPosition = Vector3.UnitY };
        body.Velocity = new(0, 0, 50);
        run.Frames(1, 0.02f);
        run.Frames(1, 0.005f);
        Near(new(0, 1, 1), hat.Position);
        // The second frame is a quarter of a step, so no step falls due, and the body is drawn a
        // quarter of the way from 0 to 1.
        Near(new(0, 1, 0.25f), hat.DrawnWorld.Translation);
        body.LocalRotation = Euler.Yaw(90);
        // A turn from outside does not disturb the drawing between places, whereas a set position,
        // below, is shown at once.
        Near(new(0, 1, 0.25f), hat.DrawnWorld.Translation);
        body.Position = new(9, 0, 0);
        Near(new(9, 1, 0), hat.DrawnWorld.Translation);

        var platform = run.Create<Field>();
        platform.Stepped = true;
        platform.LocalMoveTo(1, 0.02f, Axis.X).On(Clock.Step);
        platform.LocalTurnTo(90, 0.02f).On(Clock.Step);
        var rider = new Node("Rider", platform) { LocalPosition = Vector3.UnitZ };
        run.Frames(2, 0.02f);
        // A quarter of a step is left from before.
        Near(new(0.25f + MathF.Sin(MathF.PI / 8), 0, MathF.Cos(MathF.PI / 8)), rider.DrawnWorld.Translation);
        Near(new(2, 0, 0), rider.Position);
    }

    [Fact]
    public void ACrowdSettlesAndRepeatsItself()
    {
        Vector3[] first = Crowd(),
            second = Crowd();
        // Equal to the last bit: with the same seed and the same order of calls, nothing may
        // depend on chance.
        Assert.Equal(first, second);

        static Vector3[] Crowd()
        {
            using var run = Headless.Start(seed: 3);
            var field = run.Create<Field>();
            run.Create<GroundShape>(values: s =>
            {
                s.Size = new(1, 60);
                s.LocalPosition = new(-5.5f, 0, 20);
            });
            run.Create<GroundShape>(values: s =>
            {
                s.Size = new(1, 60);
                s.LocalPosition = new(5.5f, 0, 20);
            });
            var bodies = new List<GroundBody>();
            for (int i = 0; i < 1500; i++)
                bodies.Add(field.Scene!.Instantiator.Create<GroundBody>(field, b =>
                    {
                        b.Radius = 0.2f;
                        b.LocalPosition = new(Rng.Float(-4.5f, 4.5f), 0, Rng.Float(0, 35));
                    }));
            // Set anew in each frame, this presses the crowd towards the middle of the lane and
            // towards Z 20.
            void March()
            {
                foreach (var body in bodies)
                    body.Velocity = new(-body.Position.X * 0.2f, 0, 3 * MathF.Sign(20 - body.Position.Z));
            }
            for (int i = 0; i < 300; i++)
            {
                March();
                run.Frames();
            }
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 100; i++)
            {
                March();
                run.Frames();
            }
            Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

            float overlap = 0;
            foreach (var a in bodies)
            {
                // The inner faces of the walls are at 5, less a radius of 0.2.
                Assert.InRange(a.Position.X, -4.801f, 4.801f);
                foreach (var b in bodies)
                    if (a != b)
                        overlap += MathF.Max(0.4f - Vector3.Distance(a.Position, b.Position), 0);
            }
            // Some six neighbours each, hardly pressed together.
            Assert.True(overlap / bodies.Count < 0.15f, $"{overlap / bodies.Count} m of overlap each");
            return [.. bodies.Select(b => b.Position)];
        }
    }
}
