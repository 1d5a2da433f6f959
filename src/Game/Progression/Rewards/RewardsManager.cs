using Tumbrix.Core;
using Tumbrix.Shop;

namespace Tumbrix.Progression;

/// <summary>
/// Every gift of the game goes through here, with the place where it was earned. Who owns a kind of thing binds the provider that gives it.
/// The providers are made with the first reward, because their services give rewards themselves.
/// </summary>
public sealed class RewardsManager(RewardList rewardsList, Lazy<IReadOnlyList<IRewardProvider>> providers, NoAdsManager? noAds = null)
{
    private Dictionary<Type, IRewardProvider>? m_RewardProviders;

    public IReadOnlyList<RewardTypeDefinition> Rewards => rewardsList.Rewards;

    private Dictionary<Type, IRewardProvider> Providers => m_RewardProviders ??= providers.Value.ToDictionary(provider => provider.DataType);

    /// <summary>Nobody may be able to give it yet.</summary>
    public bool CanGive(RewardTypeDefinition type) =>
        Providers.ContainsKey(type.GetType()) && (type is not UnlockItemRewardType item || CanGive(item.ItemRewardTypeDefinition));

    public void GiveReward(
        RewardDefinition reward,
        EGameLocation location,
        string? subPlacement = null,
        IReadOnlyDictionary<string, object>? extraParams = null
    ) => GiveReward(reward, reward.Amount, location, subPlacement, extraParams);

    public void GiveReward(
        RewardDefinition reward,
        int amountOverride,
        EGameLocation location,
        string? subPlacement = null,
        IReadOnlyDictionary<string, object>? extraParams = null
    ) => ProviderOf(reward)?.GiveReward(reward.RewardTypeDef!, amountOverride, location, subPlacement, extraParams);

    /// <summary>One reward of a product that the player has bought.</summary>
    /// <param name="rewardCost">Its part of the price.</param>
    public void GiveRewardFromPurchase(RewardDefinition productReward, float rewardCost, ProductGrantInfo info) =>
        GiveReward(productReward, EGameLocation.iap, extraParams: info.TrackingParameters(rewardCost / Math.Max(productReward.Amount, 1)));

    /// <summary>Whatever the player buys may end the advertisements.</summary>
    public void GiveNoadsPurchaseReward(ProductGrantInfo info)
    {
        if (noAds is { GiveNoAdsOnPurchase: true })
            noAds.AddNoAds(ENoAdsType.Purchase, EGameLocation.iap, info.TrackingParameters(1));
    }

    public bool IsOwned(RewardDefinition reward) => ProviderOf(reward)?.IsOwned(reward.RewardTypeDef!) ?? false;

    public RewardDefinition? GetRewardDefinitionForIdAndAmount(int rewardId, int amount) =>
        Rewards.FirstOrDefault(type => type.Id == rewardId) is { } type ? new(type, amount) : null;

    /// <summary>One reward that nobody can give doesn't cost the player the rest of the list.</summary>
    private IRewardProvider? ProviderOf(RewardDefinition reward)
    {
        if (reward.RewardTypeDef is { } type && Providers.TryGetValue(type.GetType(), out var provider))
            return provider;
        ZorvicLogger.LogError($"Nobody gives rewards of the kind {reward.RewardTypeDef?.GetType().Name ?? "none"} ({reward.RewardTypeDef})");
        return null;
    }
}
