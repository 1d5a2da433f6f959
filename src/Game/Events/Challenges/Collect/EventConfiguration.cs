using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>Remote record of the collect challenge.</summary>
public sealed class EventConfiguration() : DailyChallengeConfiguration("Tuesday", "Friday", "Sunday")
{
    /// <summary>So many challenges of a day are small; the later ones are of any size.</summary>
    public int ForcedSmallChallengesAmount = 6;

    /// <summary>One for each of the days, in their order.</summary>
    public List<string> EventIds = ["CardMayhem", "GoldRush", "StarDust"];

    /// <summary>In place of the list of days.</summary>
    public string? CalendarText;

    public string? GetEventId(DayOfWeek today)
    {
        int place = ParseDaysOfWeek().IndexOf(today);
        if (place >= 0 && place < EventIds.Count)
            return EventIds[place];
        string problem = place < 0 ? "Trying to get a event id in an invalid day" : $"no event id for {today}";
        ZorvicLogger.LogException($"CollectChallengeEventConfiguration error, {problem}");
        return null;
    }

    /// <summary>Put together anew each time, because the language may have changed.</summary>
    public string GetCalendarDates()
    {
        if (!string.IsNullOrEmpty(CalendarText))
            return CalendarText;
        var days = ParseDaysOfWeek().ConvertAll(day => Localization.GetTranslation(day.ToString()));
        return " " + (days.Count < 2 ? string.Concat(days) : $"{string.Join(", ", days[..^1])} {Localization.GetTranslation("and")} {days[^1]}");
    }
}
