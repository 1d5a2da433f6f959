using Tumbrix.Core;

namespace Tumbrix.Progression;

public enum CardVisualNumberStyle
{
    Int = 0,
    Decimal = 1,
    Percentage = 2,
    TimeInSeconds = 3,
}

public static class CardVisualNumberStyleExtensions
{
    public static string Format(this CardVisualNumberStyle numberStyle, float value) =>
        numberStyle switch
        {
            CardVisualNumberStyle.Int => Num.Round(value).ToString(Localization.Culture),
            CardVisualNumberStyle.Decimal => value.ToString("F2", Localization.Culture),
            CardVisualNumberStyle.Percentage => "+" + (value - 1).ToString("P0", Localization.Culture),
            CardVisualNumberStyle.TimeInSeconds => value.ToString("F2", Localization.Culture) + "s",
            _ => throw new ArgumentOutOfRangeException(nameof(numberStyle)),
        };
}
