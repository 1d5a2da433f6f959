using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>Once, from a date. Afterwards its start lies at the end of all time.</summary>
public sealed class RangedEventManagerBase<TData, TConfig>(TData data, TConfig config, IDateTimeProvider clock) : IEventManagerScheduler
    where TData : IEventData
    where TConfig : IEventConfigurationWithDateRange
{
    public void InitializeDateEventData()
    {
        var now = clock.Now;
        if (config.EndDate <= now || Occurrence.IsOver(config.StartDate, config.DurationInHours, now))
        {
            data.State = EventState.NoEvent;
            data.StartingTime = DateTime.MaxValue;
            return;
        }
        data.Schedule(config.StartDate, config.DurationInHours, config, now);
    }
}
