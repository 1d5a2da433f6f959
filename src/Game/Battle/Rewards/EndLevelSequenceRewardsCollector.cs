using Tumbrix.Progression;

namespace Tumbrix.Battle;

public enum ERewardMode
{
    /// <summary>The level has no enemy base.</summary>
    NoDiorama = 0,
    Diorama = 1,

    /// <summary>A shield is over the base: no rewards.</summary>
    DioramaShield = 2,
}

/// <summary>The bar that fills with the bricks of the enemy's base. What it passes is given at once, and a full bar makes room for a new one.</summary>
public sealed class EndLevelSequenceRewardsCollector(
    IReadOnlyList<IEndLevelSequenceRewardProvider> providers,
    EndLevelSequenceRewardsConfig config,
    RewardsManager rewardsManager,
    GameplayRewardsManager gameplayRewards,
    RoundManager rounds
)
{
    private const int DefaultBar = 200;

    private readonly List<CollectableReward?> m_CurrentRewards = [];
    private int m_BarMaxFill = DefaultBar,
        m_ResourcesCollected;

    /// <summary>Something other than coins, which fly by themselves.</summary>
    public Signal<RewardDefinition> OnRewardGiven { get; } = new();

    /// <summary>0 to 1.</summary>
    public float Progress { get; private set; }

    public int FilledBars { get; private set; }

    /// <summary>In order along the bar; some places are empty.</summary>
    public IReadOnlyList<CollectableReward?> Rewards => m_CurrentRewards;

    public void InitRewards(ERewardMode mode, int barMaxFill)
    {
        m_BarMaxFill = barMaxFill > 0 ? barMaxFill : DefaultBar;
        Progress = 0;
        m_CurrentRewards.Clear();
        if (mode == ERewardMode.DioramaShield)
            return;
        int level = rounds.CurrentRound?.LevelIndex + 1 ?? 1;
        if (config.LevelRewardsByLevel.Find(fixedRewards => fixedRewards.Level == level) is { } own)
        {
            for (int position = 1; position <= config.ProgressBarRewards; position++)
                m_CurrentRewards.Add(own.Rewards.Find(reward => reward.Position == position)?.Reward);
            m_CurrentRewards.AddRange(GetRewards(1, provider => provider.AddSpecialRewardsForLevel));
            Spread();
        }
        else
            FillFromProviders();
    }

    /// <summary>True when these bricks filled the bar. What was more than full is dropped.</summary>
    public bool UpdateProgress(int amount)
    {
        float previous = m_ResourcesCollected / (float)m_BarMaxFill;
        m_ResourcesCollected += amount;
        Progress = m_ResourcesCollected / (float)m_BarMaxFill;
        foreach (var reward in m_CurrentRewards)
            if (reward is not null && previous < reward.CollectionProgress && reward.CollectionProgress <= Progress)
                Collect(reward.RewardDefinition);
        if (Progress < 1)
            return false;

        m_ResourcesCollected = 0;
        Progress = 0;
        FilledBars++;
        m_CurrentRewards.Clear();
        FillFromProviders();
        return true;
    }

    public void DeInitRewards()
    {
        m_ResourcesCollected = FilledBars = 0;
        m_CurrentRewards.Clear();
    }

    private void FillFromProviders()
    {
        m_CurrentRewards.AddRange(GetRewards(config.ProgressBarMaxRewards - 1, provider => provider.AddNormalRewardsForLevel));
        m_CurrentRewards.AddRange(GetRewards(1, provider => provider.AddSpecialRewardsForLevel));
        Spread();
    }

    private void Spread()
    {
        for (int i = 0; i < m_CurrentRewards.Count; i++)
            if (m_CurrentRewards[i] is { } reward)
                reward.CollectionProgress = 1f / config.ProgressBarMaxRewards * (i + 1);
    }

    /// <summary>The most important ones win the places, and the places are in any order.</summary>
    private List<CollectableReward?> GetRewards(int places, Func<IEndLevelSequenceRewardProvider, Action<List<CollectableReward>>> rewardsOf)
    {
        var candidates = new List<CollectableReward>();
        foreach (var provider in providers)
            rewardsOf(provider)(candidates);
        Rng.Shuffle(candidates);
        List<CollectableReward?> rewards = [.. candidates.OrderByDescending(candidate => candidate.Priority).Take(places)];
        while (rewards.Count < places)
            rewards.Add(null);
        Rng.Shuffle(rewards);
        return rewards;
    }

    private void Collect(RewardDefinition reward)
    {
        if (reward.RewardTypeDef is null)
        {
            Log.Error("A reward of the end sequence has no type");
            return;
        }
        // Coins wait for the level's end, where the level's multipliers count for them too.
        if (reward.RewardTypeDef.RewardType == ERewardConfigType.Coins)
        {
            gameplayRewards.AddCoins(reward.Amount, notifyCoinsChange: false);
            return;
        }
        rewardsManager.GiveReward(reward, EGameLocation.end_level_sequence);
        OnRewardGiven.Invoke(reward);
    }
}
