namespace Tumbrix.Events;

/// <summary>Knows when an event takes place.</summary>
public interface IEventManagerScheduler
{
    /// <summary>Writes the occurrence that runs, or else the next one, into the event's record: start, duration, and whether it is announced.</summary>
    void InitializeDateEventData();
}

internal static class Occurrence
{
    public static void Schedule(this IEventData data, DateTime start, float hours, IEventConfiguration config, DateTime now)
    {
        data.StartingTime = start;
        data.EventDurationInHours = hours;
        data.State = (start - now).TotalHours <= config.AnticipationTimeInHours ? EventState.AnticipationTime : EventState.NoEvent;
    }

    /// <summary>Also at the very moment of its end.</summary>
    public static bool IsOver(DateTime start, float hours, DateTime now) => start.Plus(TimeSpan.FromHours(hours)) <= now;

    /// <summary>The day itself, if it is such a weekday.</summary>
    public static DateTime OnOrAfter(this DateTime day, DayOfWeek weekday) => OfAnyZone(day).AddDays((weekday - day.DayOfWeek + 7) % 7);

    public static DateTime OnOrBefore(this DateTime day, DayOfWeek weekday) => OfAnyZone(day).AddDays(-((day.DayOfWeek - weekday + 7) % 7));

    /// <summary>Saved with its time zone, the start would move when the player travels west, and the same event would come to him twice.</summary>
    private static DateTime OfAnyZone(DateTime day) => DateTime.SpecifyKind(day, DateTimeKind.Unspecified);
}
