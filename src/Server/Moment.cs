namespace Tumbrix.Server;

/// <summary>All that a feature's function needs to know besides its own state: settings, simulated players, and the time in Unix seconds.</summary>
internal sealed record Moment(ServerSettings Settings, SimulatedPlayers Players, long Now)
{
    public Schedule Schedule => Settings.Schedule;

    /// <summary>What was stored as begun in the future, on a clock that was ahead, begins now. The caller stores the answer.</summary>
    public long Began(long start) => Math.Min(start, Now);

    /// <summary>The same for a start that stays stored, since this clock may be behind.</summary>
    /// <param name="since">When it was first seen in the future; kept beside the start.</param>
    public long Began(long start, ref long since)
    {
        if (start <= Now)
            since = 0;
        else if (since == 0 || since > Now)
            since = Now;
        return since == 0 ? start : since;
    }

    /// <summary>
    /// An event that the player has joined has begun, whatever the clock says: until it agrees, the event has a time of its own.
    /// </summary>
    /// <param name="ahead">By how much that is ahead; kept with the event.</param>
    public Moment In(long start, ref long ahead)
    {
        ahead = start <= Now ? 0 : Math.Max(ahead, start - Now);
        return this with { Now = Now + ahead };
    }

    /// <summary>Seconds until then, never below 0.</summary>
    public int Until(long time) => (int)Math.Max(0, time - Now);

    public BackendHttp.TimingData Timing(long start, long end) =>
        new() { StartDeltaSeconds = (int)(Now - start), EndDeltaSeconds = (int)(Now - end) };
}
