namespace Tumbrix.Core;

/// <summary>
/// The rule for times that are kept, since the clock may have been ahead when they were: what began in the future begins now,
/// and nothing waits longer than its own length. The caller stores the answer; otherwise it would begin anew at each look.
/// </summary>
public static class StoredTime
{
    /// <summary>Every clock is set right by some seconds now and then.</summary>
    private static readonly TimeSpan s_Drift = TimeSpan.FromMinutes(1);

    public static DateTime Began(DateTime start, DateTime now) => start > now ? now : start;

    /// <summary>
    /// For a start that stays stored, so that the right clock finds it as it was, and no wait or claim is lost or doubled:
    /// notes since when it lies in the future. True when that has changed: the caller saves it beside the start.
    /// </summary>
    public static bool Follow(DateTime start, ref DateTime since, DateTime now)
    {
        var before = since;
        if (start <= now + s_Drift)
            since = default;
        else if (since == default || since > now)
            since = now;
        return since != before;
    }

    /// <param name="since">As <see cref="Follow"/> has noted it.</param>
    public static DateTime BeganSince(DateTime start, DateTime since) => since == default ? start : since;

    /// <summary>
    /// What begins now is as much later than the last start as time has passed since.
    /// So the right clock also knows when it was that something began on a clock that was behind.
    /// </summary>
    public static DateTime BeginAnew(DateTime lastStart, DateTime since, DateTime now) => since == default ? now : lastStart.Plus(now - since);

    public static DateTime Due(DateTime moment, TimeSpan length, DateTime now) => moment > now.Plus(length) ? now + length : moment;
}
