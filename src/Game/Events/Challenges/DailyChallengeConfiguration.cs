namespace Tumbrix.Events;

/// <summary>What the remote records of both challenges say: on which days, from when, and for whom.</summary>
public abstract class DailyChallengeConfiguration(params string[] days) : IEventConfigurationWithMultipleDaysAndDuration
{
    public int MinimumDioramaIndex = 5;

    /// <summary>Names of weekdays, or their numbers. What is neither counts as Monday.</summary>
    public List<string> EventStartDaysOfWeek = [.. days];

    public bool IsEventEnabled { get; set; } = true;
    public float EventStartHour { get; set; } = 9;
    public float DurationInHours { get; set; } = 14;
    public float AnticipationTimeInHours { get; set; }

    DayOfWeek IEventConfiguration.EventStartDayOfWeek => DayOfWeek.Monday;
    IReadOnlyList<DayOfWeek> IEventConfigurationWithMultipleDaysAndDuration.EventStartDaysOfWeek => ParseDaysOfWeek();

    protected List<DayOfWeek> ParseDaysOfWeek() => EventStartDaysOfWeek.ConvertAll(text => Weekdays.Parse(text) ?? DayOfWeek.Monday);
}
