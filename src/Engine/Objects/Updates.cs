/*
 * Keeps one list per update hook and puts a component in those its m_Hooks flags name. Run first
 * works off the waiting starts, then walks the list of its hook. Remove only leaves a null behind,
 * so indexes hold during a walk; CloseGaps takes the nulls out and belongs between passes.
 */
namespace Tumbrix.Engine;

/// <summary>The components whose updates run, in order of creation. What is switched on during a pass joins at the next one.</summary>
internal static class Updates
{
    private static readonly List<Component?> s_Step = [],
        s_Update = [],
        s_Late = [];
    private static readonly List<Component> s_Starts = [];
    private static bool s_HasGaps;

    /// <summary>
    /// Odd during a pass and even between two, as Run raises it before and after: a component with
    /// m_SwitchedOnIn 5 sits out pass 5, one with 6 runs in pass 7.
    /// </summary>
    public static long Pass { get; private set; }

    public static void Add(Component c)
    {
        if ((c.m_Hooks & Hooks.Step) != 0)
            s_Step.Add(c);
        if ((c.m_Hooks & Hooks.Update) != 0)
            s_Update.Add(c);
        if ((c.m_Hooks & Hooks.LateUpdate) != 0)
            s_Late.Add(c);
    }

    public static void Remove(Component c)
    {
        if ((c.m_Hooks & (Hooks.Step | Hooks.Update | Hooks.LateUpdate)) == 0)
            return;
        Clear(s_Step, c);
        Clear(s_Update, c);
        Clear(s_Late, c);

        static void Clear(List<Component?> list, Component c)
        {
            int i = list.IndexOf(c);
            if (i < 0)
                return;
            list[i] = null;
            s_HasGaps = true;
        }
    }

    public static void AddStart(Component c) => s_Starts.Add(c);

    public static void Run(Hooks hook)
    {
        RunStarts();
        var list = hook switch
        {
            Hooks.Step => s_Step,
            Hooks.Update => s_Update,
            _ => s_Late,
        };
        long pass = ++Pass;
        // What a call adds lands beyond this count.
        int count = list.Count;
        for (int i = 0; i < count; i++)
            if (list[i] is { IsOn: true } c && c.m_SwitchedOnIn < pass)
                c.Call(hook);
        Pass++;
    }

    /// <summary>Also what the starts themselves bring to life.</summary>
    public static void RunStarts()
    {
        // Count is read anew each turn, so a start added by another still runs before the Clear.
        for (int i = 0; i < s_Starts.Count; i++)
            s_Starts[i].StartIfDue();
        s_Starts.Clear();
    }

    public static void CloseGaps()
    {
        if (!s_HasGaps)
            return;
        s_HasGaps = false;
        s_Step.RemoveAll(c => c is null);
        s_Update.RemoveAll(c => c is null);
        s_Late.RemoveAll(c => c is null);
    }

    /// <summary>
    /// Pass keeps counting, so numbers components hold from earlier passes stay comparable.
    /// </summary>
    public static void Reset()
    {
        s_Step.Clear();
        s_Update.Clear();
        s_Late.Clear();
        s_Starts.Clear();
    }
}
