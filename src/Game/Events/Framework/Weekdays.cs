namespace Tumbrix.Events;

public static class Weekdays
{
    /// <summary>As remote records name a day: in English, or by its number from Sunday on.</summary>
    public static DayOfWeek? Parse(string text) => Enum.TryParse(text, out DayOfWeek day) && Enum.IsDefined(day) ? day : null;
}
