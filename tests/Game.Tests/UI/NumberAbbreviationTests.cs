/*
 * Checks how NumberAbbreviation shortens amounts, writes them in the player's language and decides
 * whether two of them look alike. The tests whose texts go through abbreviation or language start
 * a headless run first and end it with the test; the comparison and price tests call the code
 * without one.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Tests;

public sealed class NumberAbbreviationTests
{
    /// <summary>
    /// With one decimal, 123,456 needs four digits as 123.5K, so a limit of three drops the decimal
    /// and gives 123K. A zero decimal is left out (24K), and 999,999 rounds to 1000K without moving
    /// on to 1M.
    /// </summary>
    [Theory]
    [
        InlineData(999, 1, 4, "999"),
        InlineData(-5000, 1, 4, "-5000"),
        InlineData(1500, 0, 10, "2K"),
        InlineData(12345, 1, 4, "12.3K"),
        InlineData(123456, 1, 4, "123.5K")
    ]
    [
        InlineData(999_999, 1, 4, "1000K"),
        InlineData(1_234_567, 1, 4, "1.2M"),
        InlineData(1234, 2, 10, "1.23K"),
        InlineData(24_000, 1, 4, "24K"),
        InlineData(123_456, 1, 3, "123K")
    ]
    public void Amounts_get_short(int amount, int decimals, int digits, string text)
    {
        using var run = Headless.Start();
        Assert.Equal(text, NumberAbbreviation.Abbreviate(amount, decimals, digits));
    }

    [Theory]
    [
        InlineData("EN", "15,000 1.5K 2M 3.1B 12.5% +20%", "x1.25"),
        InlineData("DE", "15.000 1.500 2 Mio. 3,1 Mrd. 12,5 % +20 %", "x1,25"),
        InlineData("FR", "15 000 1 500 2 M 3,1 Md 12,5 % +20 %", "x1,25"),
        InlineData("ID", "15.000 1,5 rb 2 jt 3,1 M 12,5% +20%", "x1,25")
    ]
    public void Numbers_are_written_as_in_the_players_language(string language, string amounts, string factor)
    {
        using var run = Headless.Start();
        // The language has to be set before the texts are made, as each is formatted at its call.
        Localization.ForcedLanguage = language;
        string written = string.Join(
            ' ',
            NumberAbbreviation.SimpleFormat(15_000),
            NumberAbbreviation.Abbreviate(1500, 1, 4),
            NumberAbbreviation.Abbreviate(2_000_000, 1, 4),
            SpaceRaceVisualsForTier.FormatDistance(3100),
            NumberAbbreviation.Percent(12.5f),
            CardVisualNumberStyle.Percentage.Format(1.2f)
        );
        // No-break spaces become plain ones, so the expected texts can be typed with ordinary
        // spaces.
        Assert.Equal(amounts, written.Replace('\u00a0', ' '));
        Assert.Equal(
            factor,
            new MobModifier
            {
                Type = ECannonSkillType.Strength,
                Operator = "x",
                Value = 1.25f,
            }.VisualValue
        );
    }

    /// <summary>
    /// Two amounts differ only if their texts do: 1000 and 1049 both read 1K, while 1050 rounds to
    /// 1.1K.
    /// </summary>
    [Theory]
    [
        InlineData(1000, 1049, false),
        InlineData(1000, 1050, true),
        InlineData(1000, 1100, true),
        InlineData(998, 999, true),
        InlineData(999, 1000, true),
        InlineData(1_200_000, 1_249_999, false),
        InlineData(999_999, 1_000_000, true)
    ]
    public void Only_what_is_seen_counts_as_a_change(int left, int right, bool differs) =>
        Assert.Equal(differs, NumberAbbreviation.IsVisibleDifferent(left, right, 1, 4));

    [Fact]
    public void A_price_is_written_in_full_as_long_as_it_fits()
    {
        Assert.Equal("99,999", NumberAbbreviation.AbbreviateFromAmount(99_999, 1, 100_000));
        Assert.Equal("1,234,567", NumberAbbreviation.Format(1_234_567, EAbbreviationMode.Simple));
        // A value outside the enum must throw, not fall back to some other mode.
        Assert.Throws<ArgumentOutOfRangeException>(() => NumberAbbreviation.Format(1, (EAbbreviationMode)9));
    }
}
