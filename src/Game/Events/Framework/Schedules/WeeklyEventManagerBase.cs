/*
 * Steps back to the latest start weekday, today included, and moves on a week if that occurrence
 * is over.
 */
using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>Once a week, from a weekday and an hour.</summary>
public sealed class WeeklyEventManagerBase<TData, TConfig>(TData data, TConfig config, IDateTimeProvider clock) : IEventManagerScheduler
    where TData : IEventData
    where TConfig : IEventConfigurationWithDuration
{
    public void InitializeDateEventData()
    {
        var now = clock.Now;
        var start = now.Date.OnOrBefore(config.EventStartDayOfWeek).AddHours(config.EventStartHour);
        // Friday 18:00 for 48 hours ends on Sunday 18:00, so Monday gets the coming Friday.
        if (Occurrence.IsOver(start, config.DurationInHours, now))
            start = start.AddDays(7);
        data.Schedule(start, config.DurationInHours, config, now);
    }
}
