namespace Tumbrix.Battle;

/// <summary>A feature that offers rewards for the bar of the end sequence.</summary>
public interface IEndLevelSequenceRewardProvider
{
    void AddNormalRewardsForLevel(List<CollectableReward> rewards);

    /// <summary>For the full bar.</summary>
    void AddSpecialRewardsForLevel(List<CollectableReward> rewards);
}
