using Tumbrix.Events;

namespace Tumbrix.Shop;

/// <summary>The week's chain of rewards: some free, some for a video, some paid.</summary>
public interface IEndlessIapManager : IEventManager
{
    bool IsFeatureEnabled { get; }

    /// <summary>Tells this week's chain from the next one.</summary>
    long EventId { get; }

    /// <summary>The next step to claim.</summary>
    int RewardIndex { get; }

    EndlessIapVariantsType VariantType { get; }
    IReadOnlyList<EndlessIapRewardStep> EndlessIapRewardSteps { get; }
    bool ClaimedEverything { get; }

    /// <summary>Buys the next step, or takes it. Calls back only if it was given.</summary>
    void ClaimRewards(Action? onRewardClaimed);

    void GiveRewards(Action? onRewardClaimed, string? subPlacement, IReadOnlyDictionary<string, object>? extraParams);

    int GetMultipliedCoinReward(int baseAmount);
}

public sealed class NullEndlessIapManager : NullEventManager, IEndlessIapManager
{
    public bool IsFeatureEnabled => false;
    public long EventId => 0;
    public int RewardIndex => 0;
    public EndlessIapVariantsType VariantType => EndlessIapVariantsType.EndlessIap;
    public IReadOnlyList<EndlessIapRewardStep> EndlessIapRewardSteps => [];
    public bool ClaimedEverything => false;

    public void ClaimRewards(Action? onRewardClaimed) { }

    public void GiveRewards(Action? onRewardClaimed, string? subPlacement, IReadOnlyDictionary<string, object>? extraParams) =>
        Log.Warn("NullEndlessIapManager::GiveRewards - Trying to give rewards when the feature is disabled");

    public int GetMultipliedCoinReward(int baseAmount) => 0;
}
