namespace Tumbrix.Progression;

/// <summary>How far the player has come, and the one place that moves him on after a game.</summary>
public sealed class ProgressionManager(PlayerData playerData, IAnalytics? analytics = null) : IDebugProgressionManager
{
    public Signal OnWinStreakUpdate { get; } = new();

    public int Level => playerData.Level;
    public int BonusLevel => playerData.BonusLevel;
    public int ExoticLevel => playerData.ExoticLevel;
    public bool IsFTUE => playerData.IsFTUE;
    public int ChargeSpeedPercentageLevel => playerData.ChargeSpeedPercentageLevel;
    public int WinStreak => playerData.WinStreak;
    public bool WonLastGame => playerData.WonLastGame;
    public int TierStreak => playerData.TierStreak;
    public bool WinStreakLossTaken => playerData.WinStreakLossTaken;
    public DateTime LastActiveGameDate => playerData.LastActiveGameDate;

    /// <summary>Games on this device, as the publisher counts them.</summary>
    public int GameCount => analytics?.GamesPlayed ?? 0;

    /// <summary>The place in the sequence of ordinary levels. An exotic level counts as a level too, so it leaves the place where it was.</summary>
    public int ProgressionIndex => Math.Max(Level - ExoticLevel, 0);

    int IDebugProgressionManager.Debug_Level
    {
        get => playerData.Level;
        set => playerData.Level = value;
    }

    public void IncreaseLevel(bool isBonusLevel, bool isExoticLevel, bool increaseNormal)
    {
        if (isBonusLevel)
            playerData.BonusLevel++;
        else
        {
            if (isExoticLevel)
                playerData.ExoticLevel++;
            if (increaseNormal)
                playerData.Level++;
        }
        playerData.IsFTUE = false;
    }

    public void MarkGameAsWon() => playerData.WonLastGame = true;

    public void ResetWinFlag() => playerData.WonLastGame = playerData.WinStreakLossTaken = false;

    public void IncreaseWinStreak()
    {
        playerData.WinStreak++;
        playerData.AllTimeWinStreaksRecord = Math.Max(playerData.AllTimeWinStreaksRecord, playerData.WinStreak);
        OnWinStreakUpdate.Invoke();
    }

    public void IncreaseTierStreak() => playerData.TierStreak++;

    public void RefreshLastActiveGameDate(DateTime now) => playerData.LastActiveGameDate = now;

    public void HandleGameLoss(DateTime now, int updatedWinStreakAfterLoss)
    {
        playerData.WinStreak -= updatedWinStreakAfterLoss;
        playerData.TierStreak = 0;
        playerData.LastActiveGameDate = now;
        playerData.WonLastGame = false;
        playerData.WinStreakLossTaken = true;
        OnWinStreakUpdate.Invoke();
    }

    public void SetWinStreaks(int winStreak)
    {
        playerData.WinStreak = winStreak;
        OnWinStreakUpdate.Invoke();
    }
}

/// <summary>Developers go to any level.</summary>
public interface IDebugProgressionManager
{
    int Debug_Level { get; set; }
}
