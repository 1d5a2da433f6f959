/*
 * Offers coins as a candidate for the places on the end sequence's bar: one amount for a normal
 * place, another for the full bar, both taken from CoinsIncomeManager at the time of asking.
 */
using Tumbrix.Battle;
using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>Coins on the bar of the end sequence, where nothing better takes the place.</summary>
public sealed class EndLevelSequenceCoinsRewardProvider(CoinsIncomeManager income, RewardsManager rewards) : IEndLevelSequenceRewardProvider
{
    private const int CoinsPriority = 25;

    /// <summary>
    /// The first coin type among the rewards, looked up once at construction; null if there is
    /// none.
    /// </summary>
    private readonly RewardTypeDefinition? m_Coins = rewards.Rewards.FirstOrDefault(type => type is CoinsRewardDefinition);

    public void AddNormalRewardsForLevel(List<CollectableReward> list) => list.Add(Coins(income.GetEndLevelCoinsReward()));

    public void AddSpecialRewardsForLevel(List<CollectableReward> list) => list.Add(Coins(income.GetEndLevelFinalCoinsReward()));

    private CollectableReward Coins(int amount) => new() { RewardDefinition = new(m_Coins, amount), Priority = CoinsPriority };
}
