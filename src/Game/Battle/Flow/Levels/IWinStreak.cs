namespace Tumbrix.Battle;

/// <summary>Rewards for levels won in a row, as the level flow sees them.</summary>
public interface IWinStreak
{
    bool IsFeatureEnabled { get; }

    /// <summary>The kind of level that the present streak brings.</summary>
    GameMode GameModeForCurrentWinStreak { get; }

    int MinLevelForCastleRaid { get; }

    /// <summary>When a level loads.</summary>
    void RequestFlagReset(bool supportWinStreak);

    void HandleGameWin(bool supportWinStreak);

    /// <summary>On each arrival at the main menu: who didn't win his last game has lost his streak.</summary>
    void ResetWinStreakByGameLoss();
}
