using Tumbrix.Shell;

namespace Tumbrix.Bench.Home;

/// <summary>
/// The home page while nobody touches it: in a window, on the free clock and at the best quality; and on fixed time for so long that
/// all that recurs has come once. Nothing may allocate but a talk with the server, and each of those is listed.
/// </summary>
public static class IdleBench
{
    public const string Hand = "home-idle";

    private const int MostDrawCalls = 80;

    /// <summary>A request that came within its cooldown, as some do at a start, is sent 45 s later, and what it changes is stored within 15 s.</summary>
    private const double SettleSeconds = 60;

    /// <summary>In the window, the slowest of the game's timers: every minute it looks for attacks that have run out.</summary>
    private const double WindowSeconds = 65;

    /// <summary>The only talk that recurs: the server is asked for the time every four hours.</summary>
    private const double LongSeconds = 4 * 3600;

    public static int Watch(string data)
    {
        var inWindow = new IdleWatcher(SettleSeconds + WindowSeconds);
        Profile.Watcher = inWindow;
        App.Run(["--data", data, "--size", "540", "960"], GameStart.Run, "pictures/hero");
        Console.WriteLine($"  the home page's first {SettleSeconds} s, in which the start's last requests are sent and their answers saved:");
        foreach (var burst in inWindow.Bursts.Where(IsSettling))
            Describe(burst);
        Report($"the next {WindowSeconds} s in a window", inWindow);
        Console.WriteLine(
            $"  idle home page: {inWindow.DrawCalls} draw calls at most, at the best quality (under {MostDrawCalls})"
                + HomeBench.Verdict(inWindow.DrawCalls is > 0 and < MostDrawCalls)
        );
        return 0;
    }

    public static void WatchForHours(string journey)
    {
        File.WriteAllLines(journey, [.. HomeBench.ComingHome, $"wait {2 * SettleSeconds + LongSeconds}"]);
        var watcher = new IdleWatcher(SettleSeconds + LongSeconds);
        Profile.Watcher = watcher;
        ScreensBench.PlaysThrough(journey, "--fixed", "0.1");
        Report($"{LongSeconds / 3600} hours on fixed time", watcher);
    }

    private static void Report(string stretch, IdleWatcher watcher)
    {
        if (!watcher.IsComplete)
        {
            Console.WriteLine($"  idle home page, {stretch}: it never came to rest." + HomeBench.Verdict(false));
            return;
        }
        var later = watcher.Bursts.FindAll(burst => !IsSettling(burst));
        long unexplained = later.Where(burst => !burst.IsTalk).Sum(burst => burst.Bytes);
        Console.WriteLine(
            $"  idle home page, {stretch}: {unexplained} bytes (none){HomeBench.Verdict(unexplained == 0)}; "
                + $"{later.Where(burst => burst.IsTalk).Sum(burst => burst.Bytes)} more in talks with the server"
        );
        foreach (var burst in later)
            Describe(burst);
    }

    private static bool IsSettling(Burst burst) => burst.Until < SettleSeconds;

    private static void Describe(Burst burst) =>
        Console.WriteLine($"    at {burst.At:0} s: {burst.Bytes} bytes {string.Join(", ", burst.Routes)}".TrimEnd());
}
