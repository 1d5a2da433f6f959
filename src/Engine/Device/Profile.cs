using System.Diagnostics;
using System.Text;

namespace Tumbrix.Engine;

/// <summary>Measures blocks: using (Profile.Mark("Tick")) { … }. The start option --profile prints the sums.</summary>
public static class Profile
{
    private sealed class Sum
    {
        public long Count,
            Ticks,
            Longest;
    }

    private static readonly Dictionary<string, Sum> s_Sums = [];
    private static readonly List<string> s_Reached = [];

    /// <summary>It stays through all the starts and ends of the game in this process.</summary>
    public static IFrameWatcher? Watcher { get; set; }

    /// <summary>Of the picture that was drawn last.</summary>
    public static int DrawCalls => Renderer.DrawCalls;

    /// <summary>A stage of the start. With --profile, the time at which its picture shows is printed.</summary>
    public static void Reach(string stage) => s_Reached.Add(stage);

    /// <summary>Called when a picture has gone to the screen.</summary>
    internal static void TellReached(bool prints)
    {
        if (prints)
            foreach (string stage in s_Reached)
                Console.WriteLine(
                    FormattableString.Invariant(
                        $"{(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds:F2} s after the start: {stage}"
                    )
                );
        s_Reached.Clear();
    }

    public static Block Mark(string name)
    {
        if (!s_Sums.TryGetValue(name, out var sum))
            s_Sums[name] = sum = new();
        return new Block(sum);
    }

    /// <summary>Of all blocks of this name together.</summary>
    public static double Milliseconds(string name) => Ms(s_Sums.GetValueOrDefault(name)?.Ticks ?? 0);

    public static string Report()
    {
        var text = new StringBuilder();
        foreach (var (name, s) in s_Sums.Where(p => p.Value.Count > 0).OrderByDescending(p => p.Value.Ticks))
            text.AppendLine($"{name, -24} {s.Count, 8} times  {Ms(s.Ticks) / Math.Max(1, s.Count), 9:F3} ms each  {Ms(s.Longest), 9:F2} ms at most");
        return text.ToString();
    }

    /// <summary>Forgets what was measured so far, such as a warm-up.</summary>
    public static void Reset()
    {
        s_Reached.Clear();
        foreach (var sum in s_Sums.Values)
            sum.Count = sum.Ticks = sum.Longest = 0;
    }

    private static double Ms(long ticks) => ticks * 1000.0 / Stopwatch.Frequency;

    public readonly ref struct Block
    {
        private readonly object m_Sum;
        private readonly long m_Start;

        internal Block(object sum)
        {
            m_Sum = sum;
            m_Start = Stopwatch.GetTimestamp();
        }

        public void Dispose()
        {
            long ticks = Stopwatch.GetTimestamp() - m_Start;
            var sum = (Sum)m_Sum;
            sum.Count++;
            sum.Ticks += ticks;
            sum.Longest = Math.Max(sum.Longest, ticks);
        }
    }
}
