namespace Tumbrix.UI;

/// <summary>Which units a remaining time is told in.</summary>
public enum FormatStyle
{
    TwoFromDayToMinute = 0,
    ThreeFromDayToMinute = 1,
    TwoFromDayToSecond = 2,
    ThreeFromDayToSecond = 3,
    ThreeFromWeekToSecond = 4,
    TwoFromWeekToSecond = 5,
    OneFromYearToHour = 6,
}
