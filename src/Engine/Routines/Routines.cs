namespace Tumbrix.Engine;

/// <summary>All routines that wait, in order of creation.</summary>
internal static class Routines
{
    /// <summary>More than a fight has at once, so that the lists don't grow in the middle of it.</summary>
    private const int Room = 256;

    private static List<Routine> s_Waiting = new(Room),
        s_Joining = new(Room),
        s_Spare = new(Room);
    private static bool s_IsPolling;

    public static long Pass { get; private set; }

    public static void Add(Routine routine)
    {
        if (routine.HasTicket)
            return;
        routine.HasTicket = true;
        (s_IsPolling ? s_Joining : s_Waiting).Add(routine);
    }

    public static void Poll(WaitKind phase)
    {
        Pass++;
        s_IsPolling = true;
        s_Spare.Clear();
        foreach (var routine in s_Waiting)
        {
            routine.Poll(phase);
            if (routine is { IsRunning: true, IsAsleep: false })
                s_Spare.Add(routine);
            else
                routine.HasTicket = false;
        }
        s_IsPolling = false;
        (s_Waiting, s_Spare) = (s_Spare, s_Waiting);
        s_Waiting.AddRange(s_Joining);
        s_Joining.Clear();
    }

    public static void Reset()
    {
        s_Waiting.Clear();
        s_Joining.Clear();
        s_Spare.Clear();
        s_IsPolling = false;
    }
}
