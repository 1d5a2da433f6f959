/*
 * Picks the start for an event that may begin on several weekdays and writes it into the event's
 * record. InitializeDateEventData also sets the state through Occurrence.Schedule, while
 * UpdateTimes writes just the times.
 */
using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>On each of several weekdays, from the same hour.</summary>
public sealed class DailyEventManagerBase<TData, TConfig>(TData data, TConfig config, IDateTimeProvider clock) : IEventManagerScheduler
    where TData : IEventData
    where TConfig : IEventConfigurationWithMultipleDaysAndDuration, new()
{
    public void InitializeDateEventData() => data.Schedule(EventStartDateTime(clock.Now, config), config.DurationInHours, config, clock.Now);

    /// <summary>Leaves the state alone.</summary>
    public void UpdateTimes()
    {
        data.StartingTime = EventStartDateTime(clock.Now, config);
        data.EventDurationInHours = config.DurationInHours;
    }

    public static DateTime EventStartDateTime(DateTime now, TConfig config)
    {
        // An empty list falls back to the configuration's defaults, because Min throws on an empty
        // sequence of dates.
        var weekdays = config.EventStartDaysOfWeek is { Count: > 0 } own ? own : new TConfig().EventStartDaysOfWeek;
        var day = FindNextEventStartDay(weekdays, now.Date);
        // With Monday and Wednesday at 10 for 4 hours, Monday 15:00 is past the end at 14:00, so
        // the search begins again on Tuesday and gives Wednesday 10:00.
        if (Occurrence.IsOver(day.AddHours(config.EventStartHour), config.DurationInHours, now))
            day = FindNextEventStartDay(weekdays, day.AddDays(1));
        return day.AddHours(config.EventStartHour);
    }

    /// <summary>The day itself counts.</summary>
    public static DateTime FindNextEventStartDay(IEnumerable<DayOfWeek> eventStartDaysOfWeekList, DateTime eventStartDay) =>
        eventStartDaysOfWeekList.Min(weekday => eventStartDay.OnOrAfter(weekday));
}
