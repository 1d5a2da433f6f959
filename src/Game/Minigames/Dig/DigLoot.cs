using Tumbrix.Battle;
using Tumbrix.Shop;

namespace Tumbrix.Minigames;

/// <summary>Where what the squad wins in the sand goes.</summary>
public interface IDigLoot
{
    /// <summary>Piles and coins are worth this many times their designed amount.</summary>
    float LeagueMultiplier { get; }

    void AddBricks(int bricks, Vector3 place);
    void AddCoins(int coins, Vector3 place);
}

/// <summary>Into the sums of the level that is being played, and from its place to their counters.</summary>
public sealed class DigLoot(CoinsIncomeManager income, GameplayCollectedBricks collected, GameplayRewardsManager rewards, BattleScreens screens)
    : IDigLoot
{
    public float LeagueMultiplier => income.GetLeagueMultiplierForCurrentRank();

    public void AddBricks(int bricks, Vector3 place) =>
        collected.AddCollectedResources(new(ResourceCollectionSource.ResourceCollector, place, bricks));

    public void AddCoins(int coins, Vector3 place)
    {
        rewards.AddCoins(coins, notifyCoinsChange: false);
        screens.ShowCoins(coins, place);
    }
}
