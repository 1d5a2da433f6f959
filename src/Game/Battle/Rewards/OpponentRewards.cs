using Tumbrix.Shop;

namespace Tumbrix.Battle;

/// <summary>What the enemy's towers pay: bricks for each blow, coins when they fall.</summary>
public sealed class OpponentRewards : IDisposable
{
    private readonly LevelManager m_Levels;
    private readonly GameplayRewardsManager m_Rewards;
    private readonly GameplayCollectedBricks m_Bricks;
    private readonly CoinsIncomeManager m_Income;
    private readonly IBattleScreens m_Screens;

    public OpponentRewards(LevelManager levels, GameplayRewardsManager rewards, GameplayCollectedBricks bricks, CoinsIncomeManager income, IBattleScreens screens)
    {
        (m_Levels, m_Rewards, m_Bricks, m_Income, m_Screens) = (levels, rewards, bricks, income, screens);
        levels.onLevelGenerated += Attach;
    }

    public void Dispose() => m_Levels.onLevelGenerated -= Attach;

    private void Attach(Level level)
    {
        foreach (var opponent in level.Root.AllBelow(new List<Opponent>(), inactive: true))
        {
            var collector = new ResourceCollector(m_Bricks, opponent);
            opponent.AttackableComponent.OnTakenDamage += damage => collector.GiveResources(damage);
            opponent.OnDead += _ =>
            {
                int coins = m_Income.GetCoinsAmountFromTower();
                m_Rewards.AddCoins(coins, notifyCoinsChange: false);
                m_Screens.ShowCoins(coins, opponent.Position + new Vector3(0, 2, 0));
            };
        }
    }
}
