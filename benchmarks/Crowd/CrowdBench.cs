/*
 * Times one battle tick for the fast crowd and for the plain one, on the same units and triggers,
 * and checks speed, speed-up and allocations against limits. Each fight builds a crowd behind the
 * ICrowd interface, moves all units, ticks, and gives back medians. Further runs show the cost per
 * unit as the crowd doubles, and the allocations while units come, are copied and die. The fast
 * crowd works on the static GameController, so fights must run one after another.
 */
using System.Diagnostics;
using Tumbrix.Bench.Home;
using Tumbrix.Simulation;

namespace Tumbrix.Bench.Crowd;

/// <summary>What one tick of the battle costs, beside the plain version on the same crowd.</summary>
public static class CrowdBench
{
    private const float Step = 0.02f;

    /// <summary>Units on a square metre where the crowd stands.</summary>
    private const float Density = 2.5f;

    /// <summary>For both versions; the first half warms up.</summary>
    private const int Ticks = 400;

    public static void Run()
    {
        // Two team numbers, the most milliseconds a tick may take, and the least speed-up. A plain
        // tick of 6 ms beside a fast one of 0.1 ms is 60 times, which passes the 49.
        foreach (
            var (what, first, second, most, least) in new[]
            {
                ("the player against an enemy", 0, 1, 0.09, 4),
                ("two enemies against each other", 1, 2, 0.15, 49),
            }
        )
        {
            var fast = Measure(1500, first, second, isPlain: false);
            var plain = Measure(1500, first, second, isPlain: true);
            double times = plain.Tick / fast.Tick;
            Console.WriteLine(
                $"  1500 units, 30 triggers, {what}: {fast.Tick:0.000} ms a tick (at most {most}){HomeBench.Verdict(fast.Tick <= most)}, "
                    + $"plain {plain.Tick:0.000} ms, {times:0.0} times faster (at least {least}){HomeBench.Verdict(times >= least)}; "
                    + $"copying the places in {fast.Move:0.000} ms; {fast.Allocated} bytes allocated (none){HomeBench.Verdict(fast.Allocated == 0)}"
            );
        }
        // Each size doubles the one before, so a cost that grows faster than the crowd shows as
        // more nanoseconds for each unit: 0.1 ms for 1024 units is about 98 ns.
        foreach (int units in new[] { 512, 1024, 2048, 4096 })
        {
            double ally = Measure(units, 0, 1, isPlain: false).Tick,
                enemy = Measure(units, 1, 2, isPlain: false).Tick;
            Console.WriteLine($"  {units} units: {ally * 1e6 / units:0} ns each, {enemy * 1e6 / units:0} ns where two enemies fight");
        }
        Console.WriteLine($"  units coming, copied at a gate, hit and dying: {Turnover():0} bytes allocated a tick");
        // The last battle would otherwise stay behind in the static GameController.
        GameController.StartOver();
    }

    private static (double Tick, double Move, long Allocated) Measure(int units, int first, int second, bool isPlain) =>
        Rounds.Best(() => Fight(units, first, second, isPlain), found => found.Tick);

    /// <summary>
    /// For 1500 units the width is the root of 600, about 24.5, and the depth 12.2. Each side has
    /// 750 units on 300 square metres, which is the 2.5 of Density.
    /// </summary>
    private static (double Tick, double Move, long Allocated) Fight(int units, int first, int second, bool isPlain)
    {
        // Two crowds that have just met: half as deep as wide, and two metres into each other.
        float width = MathF.Sqrt(units / Density),
            depth = width / 2;
        // Twice as far out as any unit starts, so that the milling never carries one over the
        // edge, where PlainCrowd kills enemies.
        Vector3 min = new(-width, 0, -width),
            max = new(width, 0, width);
        // With a billion life nobody falls, so every tick has the whole crowd to work on.
        var stage = new Stage { Default = new StageDefinition().Data(life: 1_000_000_000) };
        ICrowd crowd = isPlain ? new PlainCrowd(stage, min, max) : new FastCrowd(stage, new(min, max));
        GameController.UNITS_LIMIT = int.MaxValue;

        // The fixed seed, drawn from in the same order, gives both versions the same triggers and
        // places.
        var random = new Random(1);
        AddTriggers(crowd, random, width);
        var ids = new GenerationalId[units];
        for (int i = 0; i < units; i++)
        {
            // Teams take turns. With a depth of 12.2 the first stands from -11.2 to 1 and the
            // second from -1 to 11.2.
            bool isFirst = i % 2 == 0;
            var place = new Vector3(
                (random.NextSingle() - 0.5f) * width,
                0,
                isFirst ? 1 - random.NextSingle() * depth : random.NextSingle() * depth - 1
            );
            ids[i] = crowd.SpawnUnit(UnitType.NORMAL, isFirst ? first : second, isFirst ? first : second, place, Vector3.UnitZ);
        }

        // Full capacity from the start keeps the lists from growing inside the counted bytes.
        var ticks = new List<double>(Ticks);
        var moves = new List<double>(Ticks);
        long allocated = 0;
        for (int round = 0; round < Ticks; round++)
        {
            long start = Stopwatch.GetTimestamp(),
                bytes = GC.GetAllocatedBytesForCurrentThread();
            // Ten ticks of 5 cm one way and ten back: half a metre at most, with no drift over the
            // 400 ticks.
            foreach (var id in ids)
            {
                var movement = crowd.GetMovement(id.EntityId);
                // They mill about, and keep changing cells.
                crowd.MoveUnit(id, movement.Position + new Vector3(round % 20 < 10 ? 0.05f : -0.05f, 0, 0));
            }
            // Splits the round: what came before is the cost of moving, what follows is the tick
            // alone.
            long middle = Stopwatch.GetTimestamp();
            crowd.Tick(Step);
            ticks.Add(Stopwatch.GetElapsedTime(middle).TotalMilliseconds);
            moves.Add(Stopwatch.GetElapsedTime(start, middle).TotalMilliseconds);
            if (round >= Ticks / 2)
                allocated += GC.GetAllocatedBytesForCurrentThread() - bytes;
        }
        return (Median(ticks), Median(moves), allocated);
    }

    /// <summary>What a level holds: gates, walls, pads and a base, most of them wide.</summary>
    private static void AddTriggers(ICrowd crowd, Random random, float width)
    {
        // Of the 30, six are lines, six circles and eighteen turned rectangles.
        for (int i = 0; i < 30; i++)
        {
            var middle = new Vector2((random.NextSingle() - 0.5f) * width, (random.NextSingle() - 0.5f) * width);
            var shape = (i % 5) switch
            {
                0 => StageTrigger.Line(middle, middle + new Vector2(4, 0)),
                1 => StageTrigger.Circle(middle, 1),
                _ => StageTrigger.Rectangle(middle, new(4, 1), random.NextSingle()),
            };
            crowd.RegisterUnitTouchListener(new StageElement(shape));
        }
    }

    /// <summary>A steady battle: each tick brings units, a gate copies them, and the two sides kill each other.</summary>
    private static double Turnover()
    {
        // Strength equals life, so one full blow is as large as a whole life.
        var stage = new Stage { Default = new StageDefinition().Data(life: 100, strength: 100) };
        var crowd = new FastCrowd(stage, new(new(-10, 0, -10), new(10, 0, 10)));
        // Made once, because turning the method into a delegate in every round would allocate and
        // spoil the count.
        var giveBack = crowd.AddUnitToReusePool;
        crowd.RegisterGate(
            new StageElement(StageTrigger.Rectangle(new(0, 0), new(20, 1)))
            {
                // Each touch brings two more units. The snapshot is recycled last, since both
                // copies are read from it.
                Copy = unit =>
                {
                    crowd.SpawnUnit(unit);
                    crowd.SpawnUnit(unit);
                    unit.Recycle();
                },
            }
        );
        var random = new Random(1);
        long warm = 0;
        const int Rounds = 4000;
        for (int round = 0; round < Rounds; round++)
        {
            // Pools fill during the first 2000 rounds. The bytes of the other 2000 are averaged
            // for each tick.
            if (round == Rounds / 2)
                warm = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 10; i++)
            {
                int team = i % 2;
                crowd.SpawnUnit(
                    UnitType.NORMAL,
                    team,
                    team,
                    new((random.NextSingle() - 0.5f) * 18, 0, (random.NextSingle() - 0.5f) * 2),
                    Vector3.UnitZ
                );
            }
            crowd.Tick(Step);
            stage.ReturnDead(giveBack);
        }
        return (GC.GetAllocatedBytesForCurrentThread() - warm) / (Rounds / 2.0);
    }

    /// <summary>
    /// Wants the times in the order they were taken, and changes the list it is given. Of 400 it
    /// drops the first 200, sorts the rest and takes entry 100, the upper of the two middle ones.
    /// </summary>
    private static double Median(List<double> times)
    {
        // The first half warms up.
        times.RemoveRange(0, times.Count / 2);
        times.Sort();
        return times[times.Count / 2];
    }
}
