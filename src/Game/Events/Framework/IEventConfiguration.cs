namespace Tumbrix.Events;

/// <summary>What the remote record of every event with a schedule says.</summary>
public interface IEventConfiguration
{
    bool IsEventEnabled { get; }
    DayOfWeek EventStartDayOfWeek { get; }

    /// <summary>Hours after midnight.</summary>
    float EventStartHour { get; }

    /// <summary>The event is announced so long before its start.</summary>
    float AnticipationTimeInHours { get; }
}

public interface IEventConfigurationWithDuration : IEventConfiguration
{
    float DurationInHours { get; }
}

public interface IEventConfigurationWithEndDay : IEventConfiguration
{
    DayOfWeek EventEndDayOfWeek { get; }

    /// <summary>The event starts on the first of its weekdays from this day of the month on: 1 to 22.</summary>
    int EventStartMonthDay { get; }
}

public interface IEventConfigurationWithMultipleDaysAndDuration : IEventConfigurationWithDuration
{
    IReadOnlyList<DayOfWeek> EventStartDaysOfWeek { get; }
}

public interface IEventConfigurationWithDateRange : IEventConfigurationWithDuration
{
    DateTime StartDate { get; }

    /// <summary>From then on the event never starts again. It runs for its duration, whatever this date says.</summary>
    DateTime EndDate { get; }
}
