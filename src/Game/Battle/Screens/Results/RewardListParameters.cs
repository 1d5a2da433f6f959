using Tumbrix.Armory;

namespace Tumbrix.Battle;

public sealed class RewardListParameters
{
    /// <summary>An attack multiplies the bricks by this; their amount includes it already.</summary>
    public int BonusRewardMultiplier { get; init; } = 1;
    public int ResourcesAmount { get; init; }
    public int CoinsAmount { get; init; }
    public int ShieldsAmount { get; init; }
    public IReadOnlyList<CollectedBoosterPack> BoosterPacks { get; init; } = [];
    public IReadOnlyList<CollectedResourceReward> ExtraRewards { get; init; } = [];
}
