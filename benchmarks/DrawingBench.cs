/*
 * Measures the time and memory that a camera takes to gather its draw lists for a large crowd.
 * World builds the crowd and the camera once, and Measure then gathers frame after frame, first
 * with the units at rest and then with each one moved before every gathering.
 */
using System.Diagnostics;

namespace Tumbrix.Bench;

/// <summary>What it costs to say what is to be drawn; the drawing itself is the graphics card's.</summary>
public static class DrawingBench
{
    private const int Units = 1500,
        Frames = 500;

    private sealed class World : Component
    {
        public Camera Camera = null!;
        public readonly List<CrowdUnit> Crowd = [];

        protected override void Build(Builder b)
        {
            b.Camera(out Camera, c =>
            {
                c.Position = new(0, 16, -16);
                c.Euler = new(38, 0, 0);
            });
            for (int i = 0; i < Units; i++)
            {
                // Rows of 25: unit 26 stands in column 1 of row 1, at x -4.6 and z 0.5. The
                // division by 25 is in whole numbers, which keeps a row in line.
                b.CrowdUnit(out var unit, i % 2 == 0 ? "mob-blue" : "mob-red", u => u.Position = new(i % 25 * 0.4f - 5, 0, i / 25 * 0.5f));
                Crowd.Add(unit);
            }
        }
    }

    public static void Run()
    {
        using var run = Headless.Start();
        var world = run.Create<World>();
        run.Frames(50);
        Measure("as they stand", world, moves: false);
        Measure("all of them moved", world, moves: true);
    }

    private static void Measure(string what, World world, bool moves)
    {
        long ticks = 0,
            bytes = 0;
        var list = world.Camera.Gather();
        // The hundred frames below zero do the same work but aren't counted, so that cold code and
        // first allocations stay out.
        for (int frame = -100; frame < Frames; frame++)
        {
            // Steps forward and back cancel out, so the crowd changes in each frame without
            // drifting away. Moving happens before the clock starts.
            if (moves)
                foreach (var unit in world.Crowd)
                    unit.LocalPosition += new Vector3(0, 0, frame % 2 == 0 ? 0.01f : -0.01f);
            long allocated = GC.GetAllocatedBytesForCurrentThread(),
                start = Stopwatch.GetTimestamp();
            world.Camera.Gather();
            if (frame < 0)
                continue;
            ticks += Stopwatch.GetTimestamp() - start;
            bytes += GC.GetAllocatedBytesForCurrentThread() - allocated;
        }
        double ms = ticks * 1000.0 / Stopwatch.Frequency / Frames;
        // Bytes are divided in whole numbers: fewer than 500 over the whole run show as 0.
        Console.WriteLine(
            $"  draw lists of {Units} units, {what}: {ms:F3} ms a frame, {bytes / Frames} bytes, {list.Solids.Count + list.Marks.Count} draw calls"
        );
    }
}
