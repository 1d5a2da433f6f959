namespace Tumbrix.Battle;

/// <summary>A feature that offers rewards for the bar of the end sequence.</summary>
public interface IEndLevelSequenceRewardProvider
{
    void AddNormalRewardsForLevel(List<CollectableReward> rewards);

    /// <summary>Adds what the full bar gives.</summary>
    void AddSpecialRewardsForLevel(List<CollectableReward> rewards);
}
