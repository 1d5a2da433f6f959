using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.Battle;

/// <summary>The player's league and the level's coins, as the elements of a chunk see them.</summary>
public interface ILevelPurse
{
    int LeagueTier { get; }

    float CoinMultiplier { get; }

    /// <summary>The coins fly from a place in the world to their counter.</summary>
    void Earn(int coins, Vector3 place);
}

public sealed class LevelPurse(IPlayerStanding standing, CoinsIncomeManager income, GameplayRewardsManager rewards, BattleScreens screens)
    : ILevelPurse
{
    public int LeagueTier => standing.LeagueId;

    public float CoinMultiplier => income.GetLeagueMultiplierForCurrentRank();

    public void Earn(int coins, Vector3 place)
    {
        rewards.AddCoins(coins, notifyCoinsChange: false);
        screens.ShowCoins(coins, place);
    }
}

/// <summary>For a chunk that is played alone.</summary>
public sealed class NullLevelPurse : ILevelPurse
{
    public int LeagueTier => 0;

    public float CoinMultiplier => 1;

    public void Earn(int coins, Vector3 place) { }
}
