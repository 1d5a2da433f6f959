using System.Diagnostics;
using Tumbrix.Meta;
using Tumbrix.Shell;
using Tumbrix.UI;

namespace Tumbrix.Bench;

/// <summary>The worst frame while the journey is scrolled from end to end, and while the viewer pages through all bases. Models are read from disk in every round.</summary>
public static class BasesBench
{
    private const int Rounds = 3,
        Budget = 33;

    public static void Run()
    {
        Report("scrolling the journey", Scroll);
        Report("paging the viewer", Page);
    }

    /// <summary>Every round plays the same frames. Each counts with its best time, which leaves out cold code and other programs.</summary>
    private static void Report(string what, Func<Headless, Instantiator, IEnumerable<Action>> frames)
    {
        var times = Enumerable.Range(0, Rounds).Select(_ => Measure(frames)).Aggregate((best, next) => [.. best.Zip(next, Math.Min)]);
        Console.WriteLine($"  {what}: the worst of {times.Count} frames {times.Max():0.0} ms (at most {Budget})");
    }

    private static List<double> Measure(Func<Headless, Instantiator, IEnumerable<Action>> frames)
    {
        using var run = Headless.Start();
        List<double> times = [];
        foreach (var act in frames(run, run.Use(new Trial())))
        {
            long start = Stopwatch.GetTimestamp();
            act();
            run.Frames(1, 1 / 60f);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return times;
    }

    private static IEnumerable<Action> Scroll(Headless run, Instantiator services)
    {
        var screen = services.Resolve<UIFrame>().Open<DioramaJourneyScreen>(new DioramaJourneyScreenProperties())!;
        run.Frames(120);
        var scroll = screen.Below<Scroll>()!;
        foreach (int step in Enumerable.Range(0, 120))
            yield return () => scroll.Fraction = new(0, Num.PingPong(step / 60f, 1));
    }

    private static IEnumerable<Action> Page(Headless run, Instantiator services)
    {
        var world = services.Create<DioramaWorldController>();
        run.Frames(10);
        foreach (int index in Enumerable.Range(1, 100))
        {
            yield return () => world.TransitionCameraToDiorama(index, isPaging: true);
            for (int i = 0; i < 8; i++)
                yield return () => { };
        }
    }
}
