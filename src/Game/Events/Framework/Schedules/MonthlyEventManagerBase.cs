/*
 * Finds the first monthly occurrence that is not over, beginning with last month's, and writes it
 * into the event's record. The duration is not configured but follows from the end weekday and
 * next month's start, so it differs from month to month.
 */
using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>Once a month, until the last end weekday before the next month's start.</summary>
public sealed class MonthlyEventManagerBase<TData, TConfig>(TData data, TConfig config, IDateTimeProvider clock) : IEventManagerScheduler
    where TData : IEventData
    where TConfig : IEventConfigurationWithEndDay, new()
{
    /// <summary>From a later day on, February would not hold every weekday.</summary>
    private const int LatestMonthDay = 22;

    private int MonthDay => config.EventStartMonthDay is >= 1 and <= LatestMonthDay ? config.EventStartMonthDay : new TConfig().EventStartMonthDay;

    public void InitializeDateEventData()
    {
        var now = clock.Now;
        // Last month's may still be running.
        for (var month = now.AddMonths(-1); ; month = month.AddMonths(1))
        {
            // Month and year are all that is used of the loop's date, so a 31st that AddMonths
            // cuts to a shorter month's last day skips no month.
            var day = EventStartDay(config.EventStartDayOfWeek, month.Year, month.Month, MonthDay);
            var start = day.AddHours(config.EventStartHour);
            // Counted from midnight to midnight, so the event ends on its end day at the hour at
            // which it started.
            float hours = (float)(EventEndDay(config.EventEndDayOfWeek, day, MonthDay) - day).TotalHours;
            if (Occurrence.IsOver(start, hours, now))
                continue;
            data.Schedule(start, hours, config, now);
            return;
        }
    }

    public static DateTime EventStartDay(DayOfWeek eventStartDayOfWeek, int year, int month, int monthDay) =>
        new DateTime(year, month, monthDay).OnOrAfter(eventStartDayOfWeek);

    public static DateTime EventEndDay(DayOfWeek eventEndDayOfWeek, DateTime eventStartDay, int monthDay)
    {
        // Start Monday, end Sunday, month day 1, in a 30-day month that begins on a Sunday: the
        // start is the 2nd, the next start the 7th, so the end is the 6th, 34 days or 816 hours
        // later.
        var next = eventStartDay.AddMonths(1);
        return EventStartDay(eventStartDay.DayOfWeek, next.Year, next.Month, monthDay).AddDays(-1).OnOrBefore(eventEndDayOfWeek);
    }
}
