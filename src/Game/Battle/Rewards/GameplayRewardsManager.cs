using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>What the level that is being played brings in. Nothing of it is paid before the level's scene goes.</summary>
public sealed class GameplayRewardsManager(GameplayCollectedBricks bricks, CurrencyManager wallet)
{
    private float m_Multiplier = 1;
    private bool m_IsClosed;

    public Signal<int> OnEarnedCoinsChanged { get; } = new();
    public Signal<int> OnCoinsCommitted { get; } = new();

    /// <summary>The enemies that fell in the level.</summary>
    public Signal<int> OnDeadEnemiesCommitted { get; } = new();

    /// <summary>What counts as fallen enemies there are the coins of its chests.</summary>
    public bool IsBonusLevel { get; private set; }

    public int EarnedCoins { get; set; }

    public int MultipliedCoins => (int)MathF.Floor(m_Multiplier * EarnedCoins);

    public bool HasNewCoinsRecord => wallet.HasNewCoinsRecord(EarnedCoins);
    public bool HasNewBricksRecord => bricks.HasNewBricksRecord;

    public void KeepRecords()
    {
        wallet.KeepCoinsRecord(EarnedCoins);
        bricks.KeepRecord();
    }

    /// <summary>Who flies the coins to the counter himself doesn't notify.</summary>
    public void AddCoins(int gains, bool notifyCoinsChange)
    {
        if (m_IsClosed)
            return;
        EarnedCoins += gains;
        if (notifyCoinsChange)
            OnEarnedCoinsChanged.Invoke(EarnedCoins);
    }

    public void OnLevelEnd(bool isBonusLevel) => IsBonusLevel = isBonusLevel;

    /// <summary>Toys may still hit a tower while the result covers them. It pays what it says.</summary>
    public void Close()
    {
        m_IsClosed = true;
        bricks.SetGameplayRateCollectionMultiplier(0);
    }

    /// <summary>The dial on the success screen.</summary>
    public Rewards GiveMinigameReward(float multiplier, IReadOnlyList<CollectedResourceReward> extraRewards)
    {
        m_Multiplier = multiplier;
        bricks.ApplyMultiplier(multiplier, EGameLocation.level_end_rv);
        foreach (var reward in extraRewards)
            reward.MultiplyAmount(multiplier);
        return new(MultipliedCoins, bricks.CollectedResources);
    }

    public void CommitRewards()
    {
        wallet.AddCoins(EarnedCoins, IsBonusLevel ? EGameLocation.diorama_chest : EGameLocation.level_end);
        int extra = (int)MathF.Floor((m_Multiplier - 1) * EarnedCoins);
        wallet.AddCoins(extra, IsBonusLevel ? EGameLocation.diorama_chest_rv : EGameLocation.level_end_rv);
        OnCoinsCommitted.Invoke(EarnedCoins + extra);
        bricks.CommitCollectedBricks();
    }

    public void CommitDeadEnemies(int killCount) => OnDeadEnemiesCommitted.Invoke(killCount);

    public void ResetRewards()
    {
        IsBonusLevel = m_IsClosed = false;
        m_Multiplier = 1;
        EarnedCoins = 0;
        OnEarnedCoinsChanged.Invoke(0);
        bricks.ResetCollectedResources();
    }

    public readonly record struct Rewards(int Coins, int Bricks);
}
