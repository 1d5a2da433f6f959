/*
 * Turns a stat's raw value into the text shown to the player, using the current language's culture
 * for decimals, percentages and seconds.
 */
using Tumbrix.Core;
using Tumbrix.UI;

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
    /// <summary>
    /// Percentage takes a factor and shows its distance from 1: 1.25 becomes a plus of 25 percent,
    /// 0.8 a minus of 20, whose sign comes from the number itself.
    /// </summary>
    public static string Format(this CardVisualNumberStyle numberStyle, float value) =>
        numberStyle switch
        {
            CardVisualNumberStyle.Int => NumberAbbreviation.SimpleFormat(Num.Round(value)),
            CardVisualNumberStyle.Decimal => value.ToString("F2", Localization.Culture),
            CardVisualNumberStyle.Percentage => (value < 1 ? "" : "+") + (value - 1).ToString("P0", Localization.Culture),
            CardVisualNumberStyle.TimeInSeconds => Localization.GetFormattedTranslation(
                "RemainingTime_Seconds",
                value.ToString("F2", Localization.Culture)
            ),
            _ => throw new ArgumentOutOfRangeException(nameof(numberStyle)),
        };
}
