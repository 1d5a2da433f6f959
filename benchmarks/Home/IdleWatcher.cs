using Tumbrix.Core;
using Tumbrix.DevTools;

namespace Tumbrix.Bench.Home;

/// <summary>Frames that allocate and follow each other within a second, with the routes that the server answered meanwhile.</summary>
/// <param name="at">Seconds after the home page came to rest.</param>
public sealed class Burst(double at)
{
    private const double LongestTalk = 5;

    public double At => at;
    public double Until { get; set; }
    public long Bytes { get; set; }
    public SortedSet<string> Routes { get; } = [];

    /// <summary>What goes on and on is no talk, even if the server has answered meanwhile.</summary>
    public bool IsTalk => Routes.Count > 0 && Until - At <= LongestTalk;
}

/// <summary>Notes all that the game's thread allocates, from when the home page has come to rest. The server's own threads don't count.</summary>
public sealed class IdleWatcher(double seconds) : IFrameWatcher
{
    private const double PatienceSeconds = 60,
        BurstGap = 1;
    private const string ServerLine = "[Server] ";

    private readonly JourneyGuide m_Guide = new();
    private readonly List<string> m_Heard = new(capacity: 100);
    private double? m_Begin;
    private long m_Allocated;

    public List<Burst> Bursts { get; } = [];

    public int DrawCalls { get; private set; }

    public bool IsComplete { get; private set; }

    public void BeforeFrame() { }

    public bool WantsDrawLists() => true;

    public void AfterFrame()
    {
        if (m_Begin is { } begin)
            Note(Time.RealNow - begin, GC.GetAllocatedBytesForCurrentThread() - m_Allocated);
        else
            AwaitHome();
        m_Allocated = GC.GetAllocatedBytesForCurrentThread();
    }

    private void AwaitHome()
    {
        if (m_Guide is { IsOnHomePage: true, IsQuiet: true })
        {
            Scenes.ProcessService<PerformanceAdapter>()!.ApplySettings(0);
            Log.Written += line => m_Heard.Add(line.Text);
            m_Begin = Time.RealNow;
        }
        else if (Time.RealNow > PatienceSeconds)
            Stop();
    }

    private void Note(double now, long bytes)
    {
        DrawCalls = Math.Max(DrawCalls, Profile.DrawCalls);
        if (bytes > 0 || m_Heard.Count > 0)
        {
            if (Bursts.Count == 0 || now - Bursts[^1].Until > BurstGap)
                Bursts.Add(new(now));
            Bursts[^1].Until = now;
            Bursts[^1].Bytes += bytes;
            Bursts[^1].Routes.UnionWith(m_Heard.Where(line => line.StartsWith(ServerLine, StringComparison.Ordinal)).Select(RouteIn));
            m_Heard.Clear();
        }
        IsComplete = now >= seconds;
        if (IsComplete)
            Stop();

        static string RouteIn(string line) => line.Split(' ').ElementAtOrDefault(2) ?? line;
    }

    private static void Stop()
    {
        Profile.Watcher = null;
        // A journey ends by itself.
        if (!Time.IsFixed)
            App.Quit();
    }
}
