namespace Tumbrix.Engine;

/// <summary>All running tweens, in order of creation. What is added during a turn joins at the next one.</summary>
internal static class Tweens
{
    private const float LongestFirstFrame = 0.02f;

    private static readonly List<Tween> s_All = [];

    public static void Add(Tween tween) => s_All.Add(tween);

    public static void Run(bool inStep)
    {
        int count = s_All.Count,
            kept = 0;
        for (int i = 0; i < count; i++)
        {
            var tween = s_All[i];
            if (!tween.IsPart && tween.Clock == Clock.Step == inStep)
                tween.Advance(TimeOf(tween.Clock, ref tween.Turns));
            if (!tween.IsPart && !tween.IsOver)
                s_All[kept++] = tween;
        }
        s_All.RemoveRange(kept, count - kept);
    }

    /// <summary>The time that counts in this turn: none in the first one, which is the beginning.</summary>
    public static float TimeOf(Clock clock, ref int turns)
    {
        if (turns == 0)
        {
            turns = 1;
            return 0;
        }
        float time = Time.DeltaOf(clock);
        // So a slow frame, as after a load, swallows no opening.
        if (turns == 1 && !Time.IsFixed)
            time = MathF.Min(time, LongestFirstFrame);
        turns = 2;
        return time;
    }

    public static bool AnyOf(Node node)
    {
        foreach (var tween in s_All)
            if (tween.Moves(node))
                return true;
        return false;
    }

    public static void StopOf(Node node)
    {
        foreach (var tween in s_All)
            tween.Leave(node);
    }

    public static void Reset() => s_All.Clear();
}
