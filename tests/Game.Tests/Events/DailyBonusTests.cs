/*
 * Checks how a change of date turns the saved streak into a chest and a right to claim, how two
 * saved copies merge, and how a chest's amounts are picked. The clock and the record are shared
 * fields: the tests of the manager write the record first, then move the clock, tick and read the
 * answer.
 */
using Tumbrix.Events;

namespace Tumbrix.Tests;

public sealed class DailyBonusTests
{
    private readonly FakeClock m_Clock = new();
    private readonly DailyBonusData m_Data = new();

    /// <summary>
    /// The streak counts on through the weeks: 13 becomes 14, which is day 7 of week 2, even after
    /// 365 days. With ResetStreak a gap of two days starts again at day 1 of week 1, but a gap of
    /// one day does not. Zero or negative days leave day, week and claim as they were.
    /// </summary>
    [Theory]
    [InlineData(6, 1, false, 7, 1, true)]
    [InlineData(7, 1, true, 1, 2, true)]
    [InlineData(13, 365, false, 7, 2, true)]
    [InlineData(13, 2, true, 1, 1, true)]
    [InlineData(3, 0, false, 3, 1, false)]
    [InlineData(3, -5, true, 3, 1, false)]
    public void A_later_date_brings_the_next_chest(int streak, int daysLater, bool resetStreak, int day, int week, bool canClaim)
    {
        m_Data.Streak = streak;
        // With daysLater at 1 only one hour passes, so the date has to decide and not 24 full
        // hours.
        m_Data.LastPlayedDay = m_Clock.Today.AddHours(23);
        m_Data.TodayIsClaimed = true;
        m_Clock.Now = m_Clock.Today.AddDays(daysLater);
        var bonus = new DailyBonusManager(new() { ResetStreak = resetStreak }, new(), m_Data, m_Clock, null!, new NullPreludeSeasonManager());
        bonus.Initialize();
        bonus.Tick();
        Assert.Equal((day, week, canClaim), (bonus.DayCounter, bonus.WeekCounter, bonus.IsClaimAvailable));
    }

    [Fact]
    public void A_clock_that_was_ahead_keeps_nobody_waiting_for_more_than_a_day()
    {
        m_Data.LastPlayedDay = m_Clock.Now.AddYears(1);
        m_Data.TodayIsClaimed = true;
        var bonus = new DailyBonusManager(new(), new(), m_Data, m_Clock, null!, new NullPreludeSeasonManager());
        // The days add up on the shared clock: the first tick is on the same day, the second one
        // day later, still long before the saved date.
        Assert.Equal([false, true], new[] { 0, 1 }.Select(CanClaimAfter));

        bool CanClaimAfter(int days)
        {
            m_Clock.Now = m_Clock.Now.AddDays(days);
            bonus.Tick();
            return bonus.IsClaimAvailable;
        }
    }

    [Theory]
    [InlineData(-1, true)]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void Only_a_copy_of_a_later_day_opens_a_claimed_chest_again(int days, bool isClaimed)
    {
        m_Data.LastPlayedDay = m_Clock.Now;
        m_Data.TodayIsClaimed = true;
        // The higher streak comes over even from an earlier copy, while the claimed flag is lost
        // only to a later date.
        m_Data.MergeWith(new DailyBonusData { LastPlayedDay = m_Clock.Now.AddDays(days), Streak = 9 });
        Assert.Equal((m_Clock.Now.AddDays(Math.Max(days, 0)), 9, isClaimed), (m_Data.LastPlayedDay, m_Data.Streak, m_Data.TodayIsClaimed));
    }

    [Theory]
    [InlineData(0, -1, 51, 1)]
    [InlineData(7, 9, 102, 2)]
    public void A_chest_grows_with_the_league_and_the_best_card(int league, int cardTier, int coins, int packs)
    {
        var chest = new ChestRewardsConfig
        {
            CurrencyByRankConfig = new() { CoinsRewardMultiplierByLeagueTier = [1.25f, 2.5f] },
            CoinRewardConfig = new(null, 41),
            OtherRewardsConfig = [new(null, 5)],
            BoosterRewardByTier = [new(null, 1), new(null, 2)],
        };
        // 41 coins times 1.25 is 51.25 and gives 51, times 2.5 is 102.5 and gives 102. A league or
        // card tier outside its list takes the nearest end: 7 the last multiplier, -1 the first
        // pack, 9 the last.
        Assert.Equal([coins, 5, packs], chest.GetRewards(league, cardTier).Select(reward => reward.Amount));
    }
}
