using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tumbrix.Bench.Home;

/// <summary>The time that this thread has spent on a core, so that programs side by side don't count each other. Other systems than Linux get the wall clock.</summary>
public static class ThreadClock
{
    private const int ThreadTime = 3;

    public static double Milliseconds =>
        OperatingSystem.IsLinux() && GetTime(ThreadTime, out var time) == 0
            ? time.Seconds * 1e3 + time.Nanoseconds / 1e6
            : Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int GetTime(int clock, out TimeSpec time);

    private readonly record struct TimeSpec(long Seconds, long Nanoseconds);
}
