/*
 * Puts a prepared streak and claim into the daily bonus record, as if the player had last come
 * today.
 */
using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>How many days a prepared player has come, today included.</summary>
public sealed class DailyBonusShare : PlayerShare
{
    public int Streak;
    public bool TodayIsClaimed;

    [Inject]
    private DailyBonusData m_Data = null!;

    [Inject]
    private IDateTimeProvider m_Clock = null!;

    public override Task Give()
    {
        // With today as the last day, DailyBonusManager.Tick adds nothing: a Streak of 3 stays 3
        // until the date changes.
        m_Data.LastPlayedDay = m_Clock.Now;
        m_Data.Streak = Streak;
        m_Data.TodayIsClaimed = TodayIsClaimed;
        return Task.CompletedTask;
    }
}
