using Tumbrix.Core;

namespace Tumbrix.UI;

public enum EAbbreviationMode
{
    None = 0,
    Simple = 1,
    Abbreviate = 2,
}

/// <summary>How every screen writes amounts: 1,240 in full, 24.6K where room is short. German, French and Italian shorten only millions.</summary>
public static class NumberAbbreviation
{
    public const string ThousandsKey = "Number_Thousands",
        MillionsKey = "Number_Millions",
        BillionsKey = "Number_Billions",
        TrillionsKey = "Number_Trillions";

    private const int Thousand = 1000,
        Million = 1_000_000,
        MostDigits = 10;

    private static int ShortFrom => Localization.LanguageCode is "DE" or "FR" or "IT" ? Million : Thousand;

    public static string Format(int amount, EAbbreviationMode abbreviationMode) =>
        abbreviationMode switch
        {
            EAbbreviationMode.None => amount.ToString(Localization.Culture),
            EAbbreviationMode.Simple => SimpleFormat(amount),
            EAbbreviationMode.Abbreviate => Abbreviate(amount, 0, MostDigits),
            _ => throw new ArgumentOutOfRangeException(nameof(abbreviationMode)),
        };

    /// <summary>In full, with its thousands apart.</summary>
    public static string SimpleFormat(int amount) => amount.ToString("N0", Localization.Culture);

    /// <summary>The same without a string, for what counts all the time.</summary>
    public static void Write(Text label, int amount)
    {
        Span<char> digits = stackalloc char[Text.MostWritten];
        amount.TryFormat(digits, out int count, "N0", Localization.Culture);
        label.Write(digits[..count]);
    }

    /// <summary>As in "50%", with a decimal where there is one.</summary>
    public static string Percent(float percent) =>
        percent.ToString("0.#", Localization.Culture) + (Localization.Culture.NumberFormat.PercentPositivePattern == 0 ? "\u00a0%" : "%");

    /// <summary>In thousands or millions, with as many decimals as fit into so many digits. What is less shows in full.</summary>
    public static string Abbreviate(int number, int decimals, int maxDigits)
    {
        if (number < Thousand)
            return number.ToString(Localization.Culture);
        if (number < ShortFrom)
            return SimpleFormat(number);
        var (divisor, unit) = number < Million ? (Thousand, ThousandsKey) : (Million, MillionsKey);
        float value = number / (float)divisor;
        int places = ClampedDecimals(decimals, Digits(number / divisor), maxDigits);
        return WithUnit(Math.Round((decimal)value, places, MidpointRounding.AwayFromZero), "0." + new string('#', places), unit);
    }

    /// <summary>As in "1.2M". The units are words of the player's language: "M" is a billion in Indonesian.</summary>
    public static string WithUnit(decimal number, string format, string unitKey) =>
        number.ToString(format, Localization.Culture) + Localization.GetTranslation(unitKey);

    /// <summary>In full up to an amount that is too long for its place.</summary>
    public static string AbbreviateFromAmount(int amount, int decimals, int minAmountToAbbreviate) =>
        amount < minAmountToAbbreviate ? SimpleFormat(amount) : Abbreviate(amount, decimals, MostDigits);

    /// <summary>Whether two numbers would be shown differently, found without making a text.</summary>
    public static bool IsVisibleDifferent(int left, int right, int decimals, int maxDigits)
    {
        if (left >= Million && right >= Million)
            return IsVisibleDifferent(left, right, decimals, maxDigits, Million, 6);
        if (left < ShortFrom || right < ShortFrom)
            return left != right;
        return IsVisibleDifferent(left, right, decimals, maxDigits, Thousand, 3);
    }

    public static bool IsVisibleDifferent(int left, int right, int decimals, int maxDigits, int divisor, int divisorAmountOfZeros)
    {
        if (left / divisor != right / divisor)
            return true;
        int step = 1;
        for (int i = ClampedDecimals(decimals, Digits(left / divisor), maxDigits); i < divisorAmountOfZeros; i++)
            step *= 10;
        // Rounded, as it is written.
        return (left + step / 2L) / step != (right + step / 2L) / step;
    }

    /// <summary>A minus counts as one.</summary>
    public static int Digits(int n)
    {
        int digits = n < 0 ? 2 : 1;
        while ((n /= 10) != 0)
            digits++;
        return digits;
    }

    public static int ClampedDecimals(int decimals, int digits, int maxDigits) => Math.Max(0, Math.Min(decimals + digits, maxDigits) - digits);
}
