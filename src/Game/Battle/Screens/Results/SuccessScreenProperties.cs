using Tumbrix.Armory;

namespace Tumbrix.Battle;

public sealed class SuccessScreenProperties : ResultScreenProperties
{
    public int ShieldsReward { get; init; }
    public IReadOnlyList<CollectedBoosterPack> BoosterPacksReward { get; init; } = [];
    public bool IsMultiplierMinigameEnabled { get; init; }

    /// <summary>An attack multiplies the bricks by this, and their amount includes it already; 1 without an attack.</summary>
    public int BonusRewardMultiplier { get; init; } = 1;
    public bool HasNewBrickLootRecord { get; init; }
    public bool HasNewCoinsLootRecord { get; init; }
    public required Func<float, GameplayRewardsManager.Rewards> OnWatchedMiniGameRv { get; init; }
}
