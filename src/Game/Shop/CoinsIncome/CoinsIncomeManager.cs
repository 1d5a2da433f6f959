using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>How many coins a level pays: more in a higher league.</summary>
public sealed class CoinsIncomeManager(IRemoteConfig remote, IPlayerStanding standing, IShopProductProgression products)
{
    private readonly CoinsIncomeConfiguration m_Config = remote.Get<CoinsIncomeConfiguration>();
    private readonly int[] m_CardUpgradeRvCaps = remote.Get<CardUpgradeRvCapConfiguration>().CoinsGivenByRvForTieredCards;

    /// <summary>What an enemy structure pays when it falls.</summary>
    public int GetCoinsAmountFromTower() => Income(m_Config.TowerCoinsRewardByLeagueTier, standing.LeagueId);

    /// <summary>For a place on the bar of the end sequence.</summary>
    public int GetEndLevelCoinsReward() => Income(m_Config.EgsCoinRewardByLeagueTier, standing.LeagueId);

    /// <summary>What the full bar at the level's end pays.</summary>
    public int GetEndLevelFinalCoinsReward() => Income(m_Config.EgsFullBarCoinRewardByLeagueTier, standing.LeagueId);

    public float GetLeagueMultiplierForCurrentRank() => GetLeagueMultiplier(standing.LeagueId);

    public UpgradedCoinIncome GetTowerUpgradedCoinIncome() => Upgraded(m_Config.TowerCoinsRewardByLeagueTier);

    public UpgradedCoinIncome GetEgsUpgradedCoinIncome() => Upgraded(m_Config.EgsCoinRewardByLeagueTier);

    /// <summary>What one watched video pays of a card's next level at most.</summary>
    public int GetMaxAmountRvArmoryCardLevelUp(int highestCardTier) =>
        m_CardUpgradeRvCaps is { Length: > 0 } caps ? caps[Math.Clamp(highestCardTier, 0, caps.Length - 1)] : 0;

    public bool ShouldPresentShopLevelUp() => products.ShouldPresentShopLevelUp();

    public UpgradedCoinIncome MarkShopLevelUpAsPresented() => products.MarkShopLevelUpAsPresented();

    /// <summary>Asked anew each time: it may change between two levels.</summary>
    public bool UseMobSpecialDamageToStructures() => remote.Get<CoinsIncomeConfiguration>().UseMobSpecialDamageToStructures;

    private UpgradedCoinIncome Upgraded(int amount) => new(Income(amount, standing.LeagueId), Income(amount, standing.LeagueId - 1));

    private int Income(int amount, int tier) => Num.Round(GetLeagueMultiplier(tier) * amount);

    private float GetLeagueMultiplier(int tier) => m_Config.LeagueMultiplier is { Length: > 0 } m ? m[Math.Clamp(tier, 0, m.Length - 1)] : 1;
}
