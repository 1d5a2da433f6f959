/*
 * Acts as a win streak whose feature is off: it answers with fixed values and ignores wins, losses
 * and flag resets.
 */
using Tumbrix.Battle;

namespace Tumbrix.Events;

internal sealed class NullWinStreak : IWinStreak
{
    public bool IsFeatureEnabled => false;
    public GameMode GameModeForCurrentWinStreak => GameMode.Normal;
    public int MinLevelForCastleRaid => 0;

    public void RequestFlagReset(bool supportWinStreak) { }

    public void HandleGameWin(bool supportWinStreak) { }

    public void ResetWinStreakByGameLoss() { }
}
