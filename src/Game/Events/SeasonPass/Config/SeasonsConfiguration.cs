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

    DayOfWeek IEventConfiguration.EventStartDayOfWeek => Weekday(EventStartDayOfWeek) ?? DayOfWeek.Wednesday;
    DayOfWeek IEventConfigurationWithEndDay.EventEndDayOfWeek => Weekday(EventEndDayOfWeek) ?? DayOfWeek.Sunday;

    private static DayOfWeek? Weekday(string text) => Enum.TryParse(text, out DayOfWeek day) && Enum.IsDefined(day) ? day : null;
}
