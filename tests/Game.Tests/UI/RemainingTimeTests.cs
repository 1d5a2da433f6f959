/*
 * Checks how a time left is put into words and how countdowns keep those words up to date.
 * LocalizedRemainingTime makes the text, TimerChip shows it and asks its source for the time again
 * when the language changes, and LocalizedTimer reports changes and the end through callbacks. The
 * tests move time on themselves by running frames.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Tests;

public sealed class RemainingTimeTests
{
    /// <summary>
    /// A style sets the largest unit and how many follow. Four minutes and nine seconds get a
    /// leading 0h when three units are due, but not with two. A month counts as 30 days, so 29 days
    /// are 4w and 364 days are 12 mo; 365 make 1y.
    /// </summary>
    [Theory]
    [InlineData("15.05:00:00", FormatStyle.TwoFromWeekToSecond, "2w 1d"), InlineData("15.05:00:00", FormatStyle.ThreeFromWeekToSecond, "2w 1d 5h")]
    [
        InlineData("6.23:00:00", FormatStyle.TwoFromWeekToSecond, "6d 23h"),
        InlineData("00:04:09", FormatStyle.ThreeFromDayToSecond, "0h 4m 9s"),
        InlineData("00:04:09", FormatStyle.TwoFromDayToSecond, "4m 9s")
    ]
    [
        InlineData("29.23:00:00", FormatStyle.OneFromYearToHour, "4w"),
        InlineData("30.00:00:00", FormatStyle.OneFromYearToHour, "1 mo"),
        InlineData("364.00:00:00", FormatStyle.OneFromYearToHour, "12 mo")
    ]
    [
        InlineData("365.00:00:00", FormatStyle.OneFromYearToHour, "1y"),
        InlineData("00:59:00", FormatStyle.TwoFromDayToMinute, "0h 59m"),
        InlineData("1.02:03:00", FormatStyle.ThreeFromDayToMinute, "1d 2h 3m")
    ]
    public void A_time_is_told_in_the_units_of_its_style(string time, FormatStyle style, string text)
    {
        using var run = Headless.Start();
        var span = TimeSpan.Parse(time, System.Globalization.CultureInfo.InvariantCulture);
        var label = run.Create<Text>();
        LocalizedRemainingTime.Write(label, span, style);
        Assert.Equal((text, text), (LocalizedRemainingTime.GetLocalizedTimeFor(span, style), label.Value));
    }

    [Fact]
    public void A_countdown_follows_the_language_at_once()
    {
        using var run = Headless.Start();
        var chip = run.Create<TimerChip>();
        chip.CountDown(() => new(2, 3, 0, 0));
        // No frame runs before the check, so the change of language itself must rewrite the text.
        Core.Localization.SetLanguage("DE");
        Assert.Equal("2T 3h", chip.Text);
    }

    [Fact]
    public void Units_of_zero_can_be_left_out()
    {
        using var run = Headless.Start();
        Assert.Equal("2h", LocalizedRemainingTime.GetLocalizedTimeFromSeconds(7200));
        // 86,700 seconds are one day and 300 seconds; the empty hours between are skipped.
        Assert.Equal("1d 5m", LocalizedRemainingTime.GetLocalizedTimeFromSeconds(86700));
    }

    [Fact]
    public void A_countdown_speaks_up_once_a_minute_then_once_a_second_then_once_for_all()
    {
        using var run = Headless.Start();
        int changes = 0,
            ends = 0;
        var timer = new LocalizedTimer(new Lifetime());
        timer.Init(new TimeSpan(2, 0, 0), () => changes++, () => ends++, FormatStyle.TwoFromDayToSecond);
        // With hours and minutes on show, 120 seconds change the text twice.
        Pass(120);
        Assert.Equal(2, changes);
        timer.Init(new TimeSpan(0, 0, 5), () => changes++, () => ends++, FormatStyle.TwoFromDayToSecond);
        // Reset after Init, so that only changes during the countdown are counted.
        changes = 0;
        // Ten seconds run well past the five of the countdown, which shows that the end is not
        // told again.
        Pass(10);
        Assert.Equal((5, 1), (changes, ends));

        void Pass(int seconds)
        {
            for (int i = 0; i < seconds * 10; i++)
            {
                run.Frames(1, 0.1f);
                timer.Update();
            }
        }
    }

    [Fact]
    public void A_countdown_on_a_page_that_never_opened_ends_with_it()
    {
        using var run = Headless.Start();
        // Inactive from its creation, the page never opens, yet its chip is built and can count
        // down.
        var page = run.Create<Page>(values: x => x.Active = false);
        int asked = 0;
        page.Chip.CountDown(() =>
        {
            asked++;
            return TimeSpan.FromHours(2);
        });
        page.Destroy();
        run.Frames();
        asked = 0;
        // A chip that still listened would ask for the time again here.
        Localization.LanguageChanged.Invoke();
        Assert.Equal(0, asked);
    }

    private sealed class Page : Component
    {
        public TimerChip Chip = null!;

        protected override void Build(Builder b) => b.TimerChip(out Chip);
    }
}
