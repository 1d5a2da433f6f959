namespace Tumbrix.Core;

/// <summary>
/// The rule for times that are kept, since the clock may have been ahead when they were: what began in the future begins now,
/// and nothing waits longer than its own length. The caller stores the answer; otherwise it would begin anew at each look.
/// </summary>
public static class StoredTime
{
    public static DateTime Began(DateTime start, DateTime now) => start > now ? now : start;

    public static DateTime Due(DateTime moment, TimeSpan length, DateTime now) => moment > now.Plus(length) ? now + length : moment;
}
