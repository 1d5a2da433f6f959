using Tumbrix.Shop;
using Tumbrix.UI;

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
    private IBattleScreens m_Screens = null!;

    private Text3D m_CoinReward = null!;

    protected override void Build(Builder b) =>
        b.Use(out m_CoinReward, t =>
            {
                t.Style = "income";
                t.Height = 1.6f;
                t.Active = false;
            })
            .Clip("Rise", 1.1f, k =>
                k.Active("CoinReward", true)
                    .Active("CoinReward", false, 1.08f)
                    .LocalMoveTo("CoinReward", s_SumStart + new Vector3(0, 1.8f, 0), Ease.OutSine, from: s_SumStart)
                    .ScaleTo("CoinReward", 1, Ease.OutBack, from: 0, seconds: 0.25f)
                    .ScaleTo("CoinReward", 0, Ease.InSine, from: 1, at: 0.95f, seconds: 0.13f)
            );

    protected override void OnCreate() => Opponent.OnDead += GiveCoins;

    public void SetCoinRewardText() => m_CoinReward.Value = "+" + NumberAbbreviation.SimpleFormat(m_Income.GetCoinsAmountFromTower());

    private void GiveCoins(Opponent opponent)
    {
        int coins = m_Income.GetCoinsAmountFromTower();
        m_Rewards.AddCoins(coins, notifyCoinsChange: false);
        m_Screens.ShowCoins(coins, opponent.Position + new Vector3(0, Height, 0));
        SetCoinRewardText();
        Anim.Play("Rise");
    }
}
