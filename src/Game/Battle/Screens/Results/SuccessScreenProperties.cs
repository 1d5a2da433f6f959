using Tumbrix.Armory;
using Tumbrix.Social;
using Tumbrix.UI;

namespace Tumbrix.Battle;

public sealed class SuccessScreenProperties : ScreenPropertiesBase
{
    public GameMode GameMode { get; init; }

    /// <summary>Bricks, with the multipliers so far.</summary>
    public int ResourcesReward { get; init; }
    public int CoinsReward { get; init; }
    public int ShieldsReward { get; init; }
    public IReadOnlyList<CollectedBoosterPack> BoosterPacksReward { get; init; } = [];

    /// <summary>What events have gathered.</summary>
    public IReadOnlyList<CollectedResourceReward> ExtraRewards { get; init; } = [];
    public bool IsMultiplierMinigameEnabled { get; init; }

    /// <summary>Of an attack, already in the bricks; 1 for none.</summary>
    public int BonusRewardMultiplier { get; init; } = 1;
    public TruePvpAttackType PvpAttackType { get; init; }
    public bool HasNewBrickLootRecord { get; init; }
    public bool HasNewCoinsLootRecord { get; init; }
    public required Func<float, GameplayRewardsManager.Rewards> OnWatchedMiniGameRv { get; init; }
    public required Action OnHomeButtonPressed { get; init; }

    /// <summary>The screen covers the arena.</summary>
    public required Action OnPresentedCallback { get; init; }
}
