namespace Tumbrix.Battle;

/// <summary>How many rewards a bar has, and which ones on the levels where the designer says so.</summary>
public sealed class EndLevelSequenceRewardsConfig : Asset
{
    public int ProgressBarRewards = 3;
    public List<EndLevelRewardConfig> LevelRewardsByLevel = [];

    /// <summary>Counts the reward at the full bar too.</summary>
    public int ProgressBarMaxRewards => ProgressBarRewards + 1;
}

public sealed class EndLevelRewardConfig
{
    /// <summary>Counted from 1.</summary>
    public int Level = 1;
    public List<EndLevelReward> Rewards = [];
}

public sealed class EndLevelReward
{
    /// <summary>Counted from 1.</summary>
    public int Position = 1;
    public CollectableReward Reward = new();
}
