namespace Tumbrix.Progression;

/// <summary>Every gift of the game goes through here, with the place where it was earned.</summary>
public sealed class RewardsManager(RewardList rewardsList, IReadOnlyList<IRewardProvider> providers)
{
    private readonly Dictionary<Type, IRewardProvider> m_RewardProviders = providers.ToDictionary(provider => provider.DataType);

    public IReadOnlyList<RewardTypeDefinition> Rewards => rewardsList.Rewards;

    /// <summary>A second provider for the same kind is an error.</summary>
    public void AddProvider(IRewardProvider provider) => m_RewardProviders.Add(provider.DataType, provider);

    public void GiveReward(RewardDefinition reward, EGameLocation location, string? subPlacement = null, IReadOnlyDictionary<string, object>? extraParams = null) =>
        GiveReward(reward, reward.Amount, location, subPlacement, extraParams);

    public void GiveReward(RewardDefinition reward, int amountOverride, EGameLocation location, string? subPlacement = null, IReadOnlyDictionary<string, object>? extraParams = null) =>
        ProviderOf(reward).GiveReward(reward.RewardTypeDef!, amountOverride, location, subPlacement, extraParams);

    public bool IsOwned(RewardDefinition reward) => ProviderOf(reward).IsOwned(reward.RewardTypeDef!);

    public RewardDefinition? GetRewardDefinitionForIdAndAmount(int rewardId, int amount) =>
        Rewards.FirstOrDefault(type => type.Id == rewardId) is { } type ? new(type, amount) : null;

    private IRewardProvider ProviderOf(RewardDefinition reward) => m_RewardProviders[(reward.RewardTypeDef ?? throw new ArgumentException("The reward has no type.", nameof(reward))).GetType()];
}
