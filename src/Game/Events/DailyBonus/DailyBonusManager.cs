/*
 * Turns the device's date into a streak of days and derives the day of the week, the number of the
 * week and the chest from that streak. Tick compares today with the last counted day and, on a new
 * one, raises the streak and makes a chest claimable. DailyBonusWidget reads these values and
 * calls MarkTodayAsClaimed. The streak and the claim live in DailyBonusData, while the notified
 * flag lasts only as long as this object.
 */
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>Counts the days on which the game was started. A day turns at the device's midnight.</summary>
public sealed class DailyBonusManager(
    DailyBonusConfiguration configuration,
    DailyBonusRewardsConfigContainer rewards,
    DailyBonusData data,
    IDateTimeProvider clock,
    IPlayerStanding standing,
    IPreludeSeasonManager prelude
) : IDailyBonusManager, IInitialize, ITick
{
    public const int DaysInWeek = 7;

    private bool m_IsNotified;

    public Signal OnClaimableDayAvailable { get; } = new();

    public bool IsFeatureEnable => configuration.IsFeatureEnabled;
    public Template<ChestOpeningSequencePopup> OpenChestsPopupForTheDay => DayCounter == DaysInWeek ? rewards.WeekChest : rewards.DayChest;
    /// <summary>
    /// The clamp also covers DayCounter 0, before any day has counted, with the first chest.
    /// </summary>
    public ChestRewardsConfig RewardConfigsForTheDay =>
        rewards.RewardConfigsByDays[Math.Clamp(DayCounter - 1, 0, rewards.RewardConfigsByDays.Count - 1)];
    /// <summary>
    /// Streak 7 is day 7 and streak 8 is day 1 again. Streak 0 gives 0, as -1 % 7 stays -1 in C#.
    /// </summary>
    public int DayCounter => (data.Streak - 1) % DaysInWeek + 1;
    /// <summary>
    /// Rounds up: streak 7 is week 1, streak 8 is week 2, and streak 0 gives 0.
    /// </summary>
    public int WeekCounter => (data.Streak + DaysInWeek - 1) / DaysInWeek;
    public bool IsClaimAvailable => !data.TodayIsClaimed;

    public void Initialize() => Tick();

    /// <summary>The chests stand on the season's page, which opens after the last chapter. No day counts before.</summary>
    public void Tick()
    {
        if (prelude.IsFeatureEnabled)
            return;
        // Stands before the count, so a chest that becomes claimable below is announced from the
        // next tick on.
        if (IsClaimAvailable && !m_IsNotified)
            OnClaimableDayAvailable.Invoke();
        // Only dates count: from 23:59 to 00:01 is one day. A new record starts at
        // DateTime.MinValue, so its first tick finds a huge gap and sets the streak to 1 either
        // way.
        int days = (clock.Now.Date - data.LastPlayedDay.Date).Days;
        // It was a clock that was ahead: the next day counts again.
        if (days < 0)
            data.LastPlayedDay = clock.Now;
        if (days <= 0)
            return;
        // After a gap of three days, ResetStreak starts again at 1. Without it the streak goes on
        // by one, and the missed days are simply not counted.
        data.Streak = configuration.ResetStreak && days != 1 ? 1 : data.Streak + 1;
        data.LastPlayedDay = clock.Now;
        data.TodayIsClaimed = false;
        m_IsNotified = false;
    }

    public void MarkTodayAsClaimed() => data.TodayIsClaimed = true;

    public void MarkAsNotified() => m_IsNotified = true;

    public void CHEAT_DebugInfo() =>
        Log.Error(
            $"""
            DailyBonusManager:
             IsFeatureEnable = {IsFeatureEnable}
             Reset Streak  = {configuration.ResetStreak}
             Last Played day = {data.LastPlayedDay}
             Streak  = {data.Streak}
             Current Index = {DayCounter}
             Current Week = {WeekCounter}
             Is claim available = {IsClaimAvailable}
             Player League id = {standing.LeagueId}
            """
        );
}
