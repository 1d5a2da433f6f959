/*
 * Turns a time span into a translated text by way of one table, Read, which picks the text's key
 * and up to three whole numbers for the style. GetLocalizedTimeFor makes a string of that reading,
 * Write puts it into a label through a buffer on the stack, and GetLocalizedTimeFromSeconds drops
 * the units that are zero. AreDifferent compares two readings, so a countdown can tell whether its
 * text would change. Nothing is kept between calls.
 */
using Tumbrix.Core;

namespace Tumbrix.UI;

/// <summary>Writes a remaining time in the player's language, in one to three units.</summary>
public static class LocalizedRemainingTime
{
    /// <summary>
    /// These must match the translation keys to the letter; the first ends in "Key" and the others
    /// don't.
    /// </summary>
    private const string WeeksDaysHoursKey = "RemainingTime_WeeksDaysHoursKey",
        DaysHoursMinutesKey = "RemainingTime_DaysHoursMinutes",
        HoursMinutesSecondsKey = "RemainingTime_HoursMinutesSeconds",
        WeeksDaysKey = "RemainingTime_WeeksDays",
        DaysHoursKey = "RemainingTime_DaysHours",
        HoursMinutesKey = "RemainingTime_HoursMinutes",
        MinutesSecondsKey = "RemainingTime_MinutesSeconds",
        HoursKey = "RemainingTime_Hours",
        DaysKey = "RemainingTime_Days",
        WeeksKey = "RemainingTime_Weeks",
        MonthsKey = "RemainingTime_Months",
        YearsKey = "RemainingTime_Years";

    /// <summary>
    /// In days, and of fixed length whatever the calendar says: 29 days read as 4 weeks, 364 as 12
    /// months, 365 as 1 year.
    /// </summary>
    private const int Week = 7,
        Month = 30,
        Year = 365;

    /// <summary>The key of a format text with the numbers for it; units that the text doesn't have are 0.</summary>
    private readonly record struct Reading(string Key, int First, int Second = 0, int Third = 0);

    public static string GetLocalizedTimeFor(TimeSpan timeSpan, FormatStyle formatStyle)
    {
        if (Read(timeSpan, formatStyle) is { } r)
            return Localization.GetFormattedTranslation(r.Key, r.First, r.Second, r.Third);
        Log.Exception(new ArgumentOutOfRangeException(nameof(formatStyle)));
        return "";
    }

    /// <summary>The same words without a string, for a countdown. The label does not follow the language by itself.</summary>
    public static void Write(Text label, TimeSpan timeSpan, FormatStyle formatStyle)
    {
        // Only a style that Read doesn't know gets here. The string version logs it and gives an
        // empty text, which clears the label.
        if (Read(timeSpan, formatStyle) is not { } reading)
        {
            label.Value = GetLocalizedTimeFor(timeSpan, formatStyle);
            return;
        }
        ReadOnlySpan<int> units = [reading.First, reading.Second, reading.Third];
        ReadOnlySpan<char> format = Localization.GetTranslation(reading.Key);
        // Each placeholder frees three characters for its number; a longer number draws on the
        // spare room of MostWritten.
        Span<char> text = stackalloc char[format.Length + Text.MostWritten];
        int length = 0;
        // Copies the text and swaps each placeholder for its number: "{0}h {1}m" with 2 and 5
        // gives "2h 5m". Only a bare {0}, {1} or {2} counts, and anything else, such as {0:00}, is
        // copied as it stands.
        while (!format.IsEmpty)
            if (format is ['{', >= '0' and <= '2' and var unit, '}', ..])
            {
                units[unit - '0'].TryFormat(text[length..], out int digits);
                length += digits;
                format = format[3..];
            }
            else
            {
                text[length++] = format[0];
                format = format[1..];
            }
        label.Write(text[..length]);
    }

    /// <summary>Whether the second time would be told in other words than the first.</summary>
    public static bool AreDifferent(TimeSpan left, TimeSpan right, FormatStyle formatStyle) =>
        Read(left, formatStyle) is not { } reading || Read(right, formatStyle) != reading;

    /// <summary>Without the units that are zero, as in "2h".</summary>
    public static string GetLocalizedTimeFromSeconds(int seconds) => Localization.Compose(() => WithoutZeros(seconds));

    private static string WithoutZeros(int seconds)
    {
        var time = TimeSpan.FromSeconds(seconds);
        // Read has an answer for this style whatever the time, so Value is there.
        var units = Read(time, FormatStyle.ThreeFromWeekToSecond)!.Value;
        // The units of a text stand between blanks, each with its number.
        string[] format = Localization.GetTranslation(units.Key).Split(' ');
        // 7200 seconds read as 2, 0, 0, so only the part with {0} stays. For 0 seconds all parts
        // with a number fall away.
        var parts = format.Where(part =>
            !(units.First == 0 && part.Contains("{0}")) && !(units.Second == 0 && part.Contains("{1}")) && !(units.Third == 0 && part.Contains("{2}"))
        );
        // The parts that stay keep their own indices, so all three numbers are passed in their old
        // places.
        return string.Format(System.Globalization.CultureInfo.InvariantCulture, string.Join(' ', parts), units.First, units.Second, units.Third);
    }

    /// <summary>
    /// The order of the arms matters: a week style with at least 7 days is caught first, and with
    /// fewer it falls to the arm that it shares with the day style. So 9 days read as 1 week 2
    /// days, but 3 days as days and hours. Units are cut off, not rounded: 50 seconds in a style
    /// that ends at minutes read as 0. Null means an unknown style.
    /// </summary>
    private static Reading? Read(TimeSpan t, FormatStyle style) =>
        style switch
        {
            FormatStyle.TwoFromDayToMinute => t.Days > 0 ? new(DaysHoursKey, t.Days, t.Hours) : new(HoursMinutesKey, t.Hours, t.Minutes),
            FormatStyle.ThreeFromDayToMinute => new(DaysHoursMinutesKey, t.Days, t.Hours, t.Minutes),
            FormatStyle.TwoFromWeekToSecond when t.Days >= Week => new(WeeksDaysKey, t.Days / Week, t.Days % Week),
            FormatStyle.TwoFromDayToSecond or FormatStyle.TwoFromWeekToSecond => t switch
            {
                { Days: > 0 } => new(DaysHoursKey, t.Days, t.Hours),
                { Hours: > 0 } => new(HoursMinutesKey, t.Hours, t.Minutes),
                _ => new(MinutesSecondsKey, t.Minutes, t.Seconds),
            },
            FormatStyle.ThreeFromWeekToSecond when t.Days >= Week => new(WeeksDaysHoursKey, t.Days / Week, t.Days % Week, t.Hours),
            FormatStyle.ThreeFromDayToSecond or FormatStyle.ThreeFromWeekToSecond => t.Days > 0
                ? new(DaysHoursMinutesKey, t.Days, t.Hours, t.Minutes)
                : new(HoursMinutesSecondsKey, t.Hours, t.Minutes, t.Seconds),
            FormatStyle.OneFromYearToHour => t.Days switch
            {
                < 1 => new(HoursKey, t.Hours),
                < Week => new(DaysKey, t.Days),
                < Month => new(WeeksKey, t.Days / Week),
                < Year => new(MonthsKey, t.Days / Month),
                _ => new(YearsKey, t.Days / Year),
            },
            _ => null,
        };
}
