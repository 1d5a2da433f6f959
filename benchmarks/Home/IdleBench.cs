using Tumbrix.Core;
using Tumbrix.DevTools;

namespace Tumbrix.Bench.Home;

/// <summary>The home page in a window, on the free clock and at the best quality, while nobody touches it.</summary>
public sealed class IdleBench : IFrameWatcher
{
    public const string Hand = "home-idle";

    private const int MostDrawCalls = 80;

    /// <summary>Until then the requests that the start has put off are sent, answered and saved.</summary>
    private const double SettleSeconds = 45;
    private const double Seconds = 20,
        PatienceSeconds = 60;

    private readonly JourneyGuide m_Guide = new();
    private double m_Begin = double.MaxValue;
    private long m_Allocated;
    private int m_Frames,
        m_DrawCalls;

    public static int Watch(string data)
    {
        Profile.Watcher = new IdleBench();
        return App.Run(["--data", data, "--size", "540", "960"], GameStart.Run, "pictures/hero");
    }

    public void BeforeFrame() { }

    public bool WantsDrawLists() => false;

    public void AfterFrame()
    {
        if (m_Begin == double.MaxValue)
            AwaitHome();
        else if (Time.RealNow < m_Begin)
            m_Allocated = GC.GetAllocatedBytesForCurrentThread();
        else
        {
            m_Frames++;
            m_DrawCalls = Math.Max(m_DrawCalls, Profile.DrawCalls);
            if (Time.RealNow >= m_Begin + Seconds)
                Report(GC.GetAllocatedBytesForCurrentThread() - m_Allocated);
        }
    }

    private void AwaitHome()
    {
        if (m_Guide is { IsOnHomePage: true, IsQuiet: true })
        {
            Scenes.ProcessService<PerformanceAdapter>()!.ApplySettings(0);
            m_Begin = Time.RealNow + SettleSeconds;
        }
        else if (Time.RealNow > PatienceSeconds)
        {
            Console.WriteLine("  The home page never came to rest." + HomeBench.Verdict(false));
            App.Quit();
        }
    }

    private void Report(long bytes)
    {
        Console.WriteLine($"  idle home page: {bytes} bytes in {m_Frames} frames of {Seconds} s (none){HomeBench.Verdict(bytes == 0)}");
        Console.WriteLine(
            $"  idle home page: {m_DrawCalls} draw calls at most, at {Quality.Current.Name} (under {MostDrawCalls}){HomeBench.Verdict(m_DrawCalls < MostDrawCalls)}"
        );
        App.Quit();
    }
}
