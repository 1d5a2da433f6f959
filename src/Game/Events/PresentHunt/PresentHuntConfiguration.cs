/*
 * Holds the hunt's switch, entry threshold and date range, with start and end computed from their
 * separate parts on each read.
 */
namespace Tumbrix.Events;

public sealed class PresentHuntConfiguration : IEventConfigurationWithDateRange
{
    public bool IsEventEnabled { get; set; }
    public float AnticipationTimeInHours { get; set; }
    /// <summary>
    /// JoinEvent turns away a progress index below this: 2 stays out, 3 may join.
    /// </summary>
    public int MinimumDioramaIndex { get; set; } = 3;

    public int StartYear { get; set; } = 2023;
    public int StartMonth { get; set; } = 12;
    public int StartDay { get; set; } = 14;
    public int StartHour { get; set; }

    public int EndYear { get; set; } = 2024;
    public int EndMonth { get; set; } = 1;
    public int EndDay { get; set; } = 14;
    public int EndHour { get; set; }

    public DateTime StartDate => new(StartYear, StartMonth, StartDay, StartHour, 0, 0);
    public DateTime EndDate => new(EndYear, EndMonth, EndDay, EndHour, 0, 0);
    /// <summary>
    /// The defaults span 31 days, which gives 744 hours.
    /// </summary>
    public float DurationInHours => (float)(EndDate - StartDate).TotalHours;
    public float EventStartHour => StartHour;
    public DayOfWeek EventStartDayOfWeek => StartDate.DayOfWeek;
}
