namespace Tumbrix.Engine;

/// <summary>What animators and timelines share: a playhead that moves in its turn of the frame.</summary>
public abstract class ClipPlayer : Component
{
    private static readonly List<ClipPlayer?> s_Animators = [],
        s_Timelines = [];

    private int m_Turns;

    private protected ClipPlayer() { }

    private List<ClipPlayer?> List => this is Animator ? s_Animators : s_Timelines;

    internal static void RunAll(bool inStep)
    {
        Run(s_Animators, inStep);
        Run(s_Timelines, inStep);
    }

    internal static void Reset()
    {
        s_Animators.Clear();
        s_Timelines.Clear();
    }

    protected override void OnEnable() => List.Add(this);

    protected override void OnDisable()
    {
        int i = List.IndexOf(this);
        if (i >= 0)
            List[i] = null;
    }

    private protected abstract void Turn(bool inStep);

    /// <summary>The next turn is the clip's time 0, or the first frame after it.</summary>
    private protected void StartClock(bool isTurn) => m_Turns = isTurn ? 1 : 0;

    private protected float TimeOf(Clock clock) => Tweens.TimeOf(clock, ref m_Turns);

    private static void Run(List<ClipPlayer?> list, bool inStep)
    {
        int count = list.Count;
        bool hasGaps = false;
        for (int i = 0; i < count; i++)
        {
            if (list[i] is { } player)
                player.Turn(inStep);
            hasGaps |= list[i] is null;
        }
        if (hasGaps)
            list.RemoveAll(static p => p is null);
    }
}
