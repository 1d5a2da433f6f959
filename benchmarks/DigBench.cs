/*
 * Times two loads of the dig game in a headless run: a finger that cuts sand, and a squad that
 * crowds into a closed hole. Run hands each load to Report, which plays it in several rounds and
 * prints the median and the worst frame. Every round starts a game of its own, so nothing cut or
 * added earlier weighs on the next. The budgets are only printed beside the figures.
 */
using System.Diagnostics;
using Tumbrix.Minigames;

namespace Tumbrix.Bench;

/// <summary>What a stroke costs in a frame of the dig game, and a step of a large squad that presses into a dead end.</summary>
public static class DigBench
{
    private const int Units = 500,
        Rounds = 3,
        FramesInMinute = 3600;
    private const float Step = 0.02f;

    public static void Run()
    {
        Report("a finger's stroke, with the frame that shows it", () => Scribble(0.9f, 0.3f), 2);
        Report("a minute of scribbling in one chunk with a needle, which leaves the most edges", () => Scribble(0.1f, 0.12f), 2);
        Report($"a step of {Units} units in a dead end", Press, 4);
    }

    /// <summary>Every round plays the same frames. Each counts with its best time, which leaves out cold code and other programs.</summary>
    private static void Report(string what, Func<List<double>> round, int budget)
    {
        var times = round();
        // Frame is paired with frame: 1.2, 0.9 and 1.0 ms for the same one leave 0.9. This needs
        // rounds that yield their times in the same order, hence the fixed seed in Scribble.
        for (int i = 1; i < Rounds; i++)
            times = [.. times.Zip(round(), Math.Min)];
        // Sorting puts the median in the middle and the worst at the end; there must be at least
        // one time.
        times.Sort();
        Console.WriteLine($"  {what}: {times[times.Count / 2]:0.00} ms, the worst frame {times[^1]:0.00} ms (at most {budget})");
    }

    private static CastleRaidMinigameController Start(Headless run)
    {
        // The showcase must not play by itself, or its own strokes would mix with the measured
        // ones.
        var showcase = run.Create<DigShowcase>(b => new DigShowcase.Services().Install(b), s => s.PlaysItself = s.Repeats = false);
        run.Frames(2);
        return showcase.Controller;
    }

    /// <summary>Only the frames count in which sand was cut.</summary>
    private static List<double> Scribble(float radius, float metresInFrame)
    {
        using var run = Headless.Start();
        var clipper = Start(run).RuntimeCircleClipper;
        var luck = new Rng(1);
        var times = new List<double>();
        Vector2 finger = new(0, 19),
            goal = finger;
        for (int i = 0; i < FramesInMinute; i++)
        {
            // Finger and goal start out equal, so the first frame already draws a goal.
            if (finger == goal)
                goal = new(luck.NextFloat(-5, 5), luck.NextFloat(14, 25));
            var from = finger;
            finger = Num.Towards(finger, goal, metresInFrame);
            long start = Stopwatch.GetTimestamp();
            float area = clipper.CutRoundedLine(from, finger, radius, playFxAlongTheLine: true);
            run.Frames(1, 1 / 60f);
            if (area > 0)
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return times;
    }

    private static List<double> Press()
    {
        using var run = Headless.Start();
        var level = Start(run);
        level.RuntimeCircleClipper.CutBoxHoleAt(new(0, 4.5f), new(9.6f, 8), 0);
        var squad = level.Allies!;
        var times = new List<double>();
        for (int i = 0; i < 1200; i++)
        {
            // Five units a step fill the squad of 500 in 100 steps if none are lost. Adding them
            // stays outside the clock.
            for (int added = 0; added < 5 && squad.Units.Count < Units; added++)
                level.AddUnitToSquad(squad, new(Rng.Float(-4, 4), 1));
            long start = Stopwatch.GetTimestamp();
            run.Frames(1, Step);
            // The first 600 steps let the crowd fill up and press together; only the 600 after
            // them count.
            if (i >= 600)
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return times;
    }
}
