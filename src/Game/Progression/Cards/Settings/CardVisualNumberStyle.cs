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
    public static string Format(this CardVisualNumberStyle numberStyle, float value) =>
        numberStyle switch
        {
            CardVisualNumberStyle.Int => NumberAbbreviation.SimpleFormat(Num.Round(value)),
            CardVisualNumberStyle.Decimal => value.ToString("F2", Localization.Culture),
            CardVisualNumberStyle.Percentage => Signed(value - 1, "P0"),
            CardVisualNumberStyle.TimeInSeconds => Localization.GetFormattedTranslation(
                "RemainingTime_Seconds",
                value.ToString("F2", Localization.Culture)
            ),
            _ => throw new ArgumentOutOfRangeException(nameof(numberStyle)),
        };

    /// <summary>What a number gains or loses, with its sign.</summary>
    public static string FormatChange(this CardVisualNumberStyle numberStyle, float change) =>
        numberStyle == CardVisualNumberStyle.Percentage ? Signed(change, "P0") : (change < 0 ? "-" : "+") + numberStyle.Format(MathF.Abs(change));

    private static string Signed(float value, string format) => (value < 0 ? "" : "+") + value.ToString(format, Localization.Culture);
}
