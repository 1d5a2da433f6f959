using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>What is in one chest. It grows with the player's league and his best card.</summary>
public sealed class ChestRewardsConfig : Asset
{
    public CurrencyByRankConfig CurrencyByRankConfig = null!;

    /// <summary>The coins before the league multiplies them.</summary>
    public RewardDefinition CoinRewardConfig = new();

    public List<RewardDefinition> OtherRewardsConfig = [];

    /// <summary>By card tier; empty for a chest without packs.</summary>
    public List<RewardDefinition> BoosterRewardByTier = [];

    public List<RewardDefinition> GetRewards(int leagueTier, int cardTier)
    {
        int coins = Num.Round(CoinRewardConfig.Amount * CurrencyByRankConfig.GetCoinsMultiplier(leagueTier));
        List<RewardDefinition> rewards = [new(CoinRewardConfig.RewardTypeDef, coins), .. OtherRewardsConfig];
        if (BoosterRewardByTier.Count > 0)
            rewards.Add(BoosterRewardByTier[Math.Clamp(cardTier, 0, BoosterRewardByTier.Count - 1)]);
        return rewards;
    }

    public override IEnumerable<string> Validate()
    {
        if (CurrencyByRankConfig is null)
            yield return "names no CurrencyByRankConfig";
        foreach (string problem in OtherRewardsConfig.Concat(BoosterRewardByTier).Append(CoinRewardConfig).SelectMany(reward => reward.Validate()))
            yield return problem;
    }
}
