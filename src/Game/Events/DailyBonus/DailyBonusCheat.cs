/*
 * Passes a debug request on to the daily bonus manager, which logs its state.
 */
namespace Tumbrix.Events;

public sealed class DailyBonusCheat(IDailyBonusManager dailyBonus)
{
    public void DebugInfo() => dailyBonus.CHEAT_DebugInfo();
}
