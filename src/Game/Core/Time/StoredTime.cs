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

    /// <summary>The same for a start that stays stored, so that the right clock finds it as it was, and no wait or claim is lost or doubled.</summary>
    /// <param name="since">When it was first seen in the future. The caller stores it beside the start.</param>
    public static DateTime Began(DateTime start, ref DateTime since, DateTime now)
    {
        if (start <= now + s_Drift)
        {
            since = default;
            return start;
        }
        if (since == default || since > now)
            since = now;
        return since;
    }

    public static DateTime Due(DateTime moment, TimeSpan length, ref DateTime since, DateTime now) =>
        Began(moment.Plus(-length), ref since, now).Plus(length);

    public static DateTime Due(DateTime moment, TimeSpan length, DateTime now) => moment > now.Plus(length) ? now + length : moment;
}
