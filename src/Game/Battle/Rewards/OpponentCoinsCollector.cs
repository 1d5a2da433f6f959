using Tumbrix.Shop;

namespace Tumbrix.Battle;

/// <summary>The coins of an enemy structure: when it falls they fly to their counter, and their sum stands over the ruin for a moment.</summary>
public sealed class OpponentCoinsCollector : Component
{
    private const float Height = 2.4f;

    /// <summary>Before the ruin, where its smoke and bricks don't hide the sum.</summary>
    private static readonly Vector3 s_SumStart = new(0, 4, 6);

    public Opponent Opponent = null!;

    [Inject]
    private CoinsIncomeManager m_Income = null!;

    [Inject]
    private GameplayRewardsManager m_Rewards = null!;

    [Inject]
    private BattleScreens m_Screens = null!;

    private RisingSum m_Sum = null!;

    protected override void Build(Builder b) => b.Use(out m_Sum, sum => sum.LocalPosition = s_SumStart);

    protected override void OnCreate() => Opponent.OnDead += GiveCoins;

    public void SetCoinRewardText() => m_Sum.Coins = m_Income.GetCoinsAmountFromTower();

    private void GiveCoins(Opponent opponent)
    {
        int coins = m_Income.GetCoinsAmountFromTower();
        m_Rewards.AddCoins(coins, notifyCoinsChange: false);
        m_Screens.ShowCoins(coins, opponent.Position + new Vector3(0, Height, 0));
        SetCoinRewardText();
        m_Sum.Rise();
    }
}
