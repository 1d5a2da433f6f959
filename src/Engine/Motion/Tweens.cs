namespace Tumbrix.Engine;

/// <summary>All running tweens, in order of creation. What is added during a turn joins at the next one.</summary>
internal static class Tweens
{
    private const double LongestFirstFrame = 0.02;

    private static readonly List<Tween> s_All = [];

    public static void Add(Tween tween) => s_All.Add(tween);

    public static void Run(bool inStep)
    {
        int count = s_All.Count, kept = 0;
        for (int i = 0; i < count; i++)
        {
            var tween = s_All[i];
            if (!tween.IsPart && tween.Clock == Clock.Step == inStep) Advance(tween);
            if (!tween.IsPart && !tween.IsOver) s_All[kept++] = tween;
        }
        s_All.RemoveRange(kept, count - kept);
    }

    private static void Advance(Tween tween)
    {
        double time = tween.Turns switch
        {
            0 => 0,
            // So a slow frame, as after a load, swallows no opening.
            1 when !Time.IsFixed => Math.Min(Time.DeltaOf(tween.Clock), LongestFirstFrame),
            _ => Time.DeltaOf(tween.Clock),
        };
        if (tween.Turns < 2) tween.Turns++;
        tween.Advance(time);
    }

    public static bool AnyOf(Node node)
    {
        foreach (var tween in s_All) if (tween.Moves(node)) return true;
        return false;
    }

    public static void StopOf(Node node)
    {
        foreach (var tween in s_All) tween.Leave(node);
    }

    public static void Reset() => s_All.Clear();
}
