using Tumbrix.Armory;

namespace Tumbrix.Battle;

public sealed class RewardListParameters
{
    /// <summary>Of an attack, already in the bricks.</summary>
    public int BonusRewardMultiplier { get; init; } = 1;
    public int ResourcesAmount { get; init; }
    public int CoinsAmount { get; init; }
    public int ShieldsAmount { get; init; }
    public IReadOnlyList<CollectedBoosterPack> BoosterPacks { get; init; } = [];
    public IReadOnlyList<CollectedResourceReward> ExtraRewards { get; init; } = [];
}
