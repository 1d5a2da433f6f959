namespace Tumbrix.Events;

/// <summary>Remote record: whether there are seasons, and when each one starts and ends.</summary>
public sealed class SeasonsConfiguration : IEventConfigurationWithEndDay
{
    /// <summary>The name of a weekday, or its number.</summary>
    public string EventStartDayOfWeek = "Wednesday";
    public string EventEndDayOfWeek = "Sunday";

    public bool IsEventEnabled { get; set; } = true;
    public int EventStartMonthDay { get; set; } = 13;
    public float EventStartHour { get; set; } = 20;
    public float AnticipationTimeInHours { get; set; }

    DayOfWeek IEventConfiguration.EventStartDayOfWeek => Weekdays.Parse(EventStartDayOfWeek) ?? DayOfWeek.Wednesday;
    DayOfWeek IEventConfigurationWithEndDay.EventEndDayOfWeek => Weekdays.Parse(EventEndDayOfWeek) ?? DayOfWeek.Sunday;
}
