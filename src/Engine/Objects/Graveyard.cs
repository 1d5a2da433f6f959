namespace Tumbrix.Engine;

/// <summary>Destroyed trees wait here for the end of the frame, where their last two hooks run.</summary>
internal static class Graveyard
{
    /// <summary>A list that has held more is not used again: in time every one of them would be as long as the largest scene.</summary>
    private const int LongestReused = 256;

    private static readonly Stack<List<Component>> s_Free = new();
    private static readonly List<List<Component>> s_Waiting = [];
    private static readonly List<(Node Node, double At)> s_Scheduled = [];

    public static List<Component> TakeList() => s_Free.TryPop(out var list) ? list : [];

    public static void Add(List<Component> parts) => s_Waiting.Add(parts);

    public static void Schedule(Node node, float after) => s_Scheduled.Add((node, Time.Now + after));

    public static void BuryLast()
    {
        var parts = s_Waiting[^1];
        s_Waiting.RemoveAt(s_Waiting.Count - 1);
        Bury(parts);
    }

    public static void BuryAll()
    {
        for (int i = s_Scheduled.Count - 1; i >= 0; i--)
        {
            if (s_Scheduled[i].At > Time.Now)
                continue;
            var node = s_Scheduled[i].Node;
            s_Scheduled.RemoveAt(i);
            node.Destroy();
        }
        // What the hooks destroy in their turn goes in the same phase.
        for (int i = 0; i < s_Waiting.Count; i++)
            Bury(s_Waiting[i]);
        s_Waiting.Clear();
    }

    public static void Reset()
    {
        s_Waiting.Clear();
        s_Scheduled.Clear();
    }

    private static void Bury(List<Component> parts)
    {
        foreach (var part in parts)
            part.RefreshOn();
        foreach (var part in parts)
            part.AfterDeactivation();
        foreach (var part in parts)
            part.End();
        parts.Clear();
        if (parts.Capacity <= LongestReused)
            s_Free.Push(parts);
    }
}
