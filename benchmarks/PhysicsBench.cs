/*
 * Times the game's own physics against Aether.Physics2D and judges the ratio of the two. For each
 * way of marching, Run has Own and Peer build the same field, two long walls with 1500 discs
 * between them, and step it equally often. Both take their discs from Places, set the velocities
 * before the clock starts and answer with the median step. Own also counts what its later steps
 * allocate, which must be nothing.
 */
using System.Diagnostics;
using nkast.Aether.Physics2D.Dynamics;
using Tumbrix.Bench.Home;

namespace Tumbrix.Bench;

/// <summary>One physics step of two crowds that jam, and of one that marches, beside Aether.Physics2D with the same bodies and as many passes.</summary>
public static class PhysicsBench
{
    /// <summary>
    /// The first 150 steps are run but not timed, so the crowds have met and the code is warm when
    /// the 400 that count begin.
    /// </summary>
    private const int Units = 1500,
        Warm = 150,
        Steps = 400;
    private const float Radius = 0.25f,
        Speed = 4,
        Width = 10,
        Step = 0.02f;

    public static void Run()
    {
        // Slow discs between thick walls tunnel through nothing, so a user of Aether would switch off what guards against that.
        nkast.Aether.Physics2D.Settings.ContinuousPhysics = false;
        // The last number is the largest share of Aether's time that the own step may take: with
        // 0.2, a peer of 5 ms allows 1 ms.
        foreach (var (what, speedAt, most) in new (string, Func<float, float>, double)[] { ("jammed", Towards, 0.2), ("marching", _ => Speed, 0.12) })
        {
            var (own, allocated) = Rounds.Best(() => Own(speedAt), found => found.Time);
            double peer = Rounds.Best(() => Peer(speedAt));
            Console.WriteLine(
                $"  {Units} bodies, {what}: {own:0.000} ms a step, places of the nodes included; Aether {peer:0.000} ms; "
                    + $"{own / peer:0.00} of its time (at most {most:0.00}){HomeBench.Verdict(own / peer <= most)}; "
                    + $"{allocated} bytes allocated (none){HomeBench.Verdict(allocated == 0)}"
            );
        }
    }

    private static IEnumerable<Vector2> Places()
    {
        // The fixed seed gives the same places at each call, so both engines and all rounds start
        // from the same crowd: x from -5 to 5, z from 0 to 60.
        var random = new Random(1);
        for (int i = 0; i < Units; i++)
            yield return new((random.NextSingle() - 0.5f) * Width, random.NextSingle() * 60);
    }

    /// <summary>Two crowds march towards each other, as in a battle.</summary>
    private static float Towards(float z) => z < 30 ? Speed : -Speed;

    private static (double Time, long Allocated) Own(Func<float, float> speedAt)
    {
        using var run = Headless.Start();
        var field = run.Create<GroundShape>(values: wall =>
        {
            wall.Size = new(1, 200);
            // The wall is 1 wide and its middle is at -5.5, so its inner face lies at -5, just
            // where the places of the discs begin.
            wall.LocalPosition = new(-Width / 2 - 0.5f, 0, 30);
        });
        var create = field.Scene!.Instantiator;
        create.Create<GroundShape>(null, wall =>
        {
            wall.Size = new(1, 200);
            wall.LocalPosition = new(Width / 2 + 0.5f, 0, 30);
        });
        var bodies = Places()
            .Select(p => create.Create<GroundBody>(null, b =>
                {
                    b.Radius = Radius;
                    b.LocalPosition = new(p.X, 0, p.Y);
                }))
            .ToArray();
        // Made large enough for all timed steps, as a list that grew in the second half would show
        // up as allocated bytes.
        var times = new List<double>(Steps);
        long before = 0;
        for (int i = 0; i < Warm + Steps; i++)
        {
            // Counts from step 350 on, so only the last 200 steps must do without allocating; what
            // grows at first has had time to do so.
            if (i == Warm + Steps / 2)
                before = GC.GetAllocatedBytesForCurrentThread();
            // Set anew before each step, since jams and walls change it. Who is pushed across the
            // middle at 30 turns round when the crowds march towards each other.
            foreach (var body in bodies)
                body.Velocity = new(0, 0, speedAt(body.Position.Z));
            long start = Stopwatch.GetTimestamp();
            run.Frames(1, Step);
            if (i >= Warm)
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        long allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        return (Median(times), allocated);
    }

    private static double Peer(Func<float, float> speedAt)
    {
        // The field is seen from above, so nothing may pull the discs along its second axis, which
        // stands for z.
        var world = new World(nkast.Aether.Physics2D.Common.Vector2.Zero);
        foreach (float x in new[] { -Width / 2 - 0.5f, Width / 2 + 0.5f })
            world.CreateRectangle(1, 200, 1, new(x, 30));
        var bodies = Places()
            .Select(p =>
            {
                var body = world.CreateCircle(Radius, 1, new(p.X, p.Y), BodyType.Dynamic);
                // Without turning and friction the discs do nothing but push each other aside.
                body.FixedRotation = true;
                body.FixtureList[0].Friction = 0;
                return body;
            })
            .ToArray();
        // All passes come from the game's own setting, so a change of quality changes both sides
        // alike.
        var iterations = new SolverIterations
        {
            VelocityIterations = Quality.SolverIterations,
            PositionIterations = Quality.SolverIterations,
            TOIVelocityIterations = Quality.SolverIterations,
            TOIPositionIterations = Quality.SolverIterations,
        };
        var times = new List<double>(Steps);
        for (int i = 0; i < Warm + Steps; i++)
        {
            foreach (var body in bodies)
                body.LinearVelocity = new(0, speedAt(body.Position.Y));
            long start = Stopwatch.GetTimestamp();
            world.Step(Step, ref iterations);
            if (i >= Warm)
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return Median(times);
    }

    /// <summary>
    /// Takes the upper of the two middle values: of 400 times the one at index 200, without
    /// averaging. The list must not be empty.
    /// </summary>
    private static double Median(List<double> times) => times.Order().ElementAt(times.Count / 2);
}
