/*
 * Pays the player for a fallen enemy structure. The component listens to its Opponent's death,
 * adds the league's coins, lets the battle screen show them, and plays a clip in which the sum
 * rises over the ruin. Opponent must be set before OnCreate, which subscribes to it.
 */
using System.Globalization;
using Tumbrix.Battle;

namespace Tumbrix.Shop;

/// <summary>The coins of an enemy structure: when it falls they fly to their counter, and their sum stands over the ruin for a moment.</summary>
public sealed class OpponentCoinsCollector : Component
{
    private const float Height = 2.4f;

    public Opponent Opponent = null!;

    [Inject]
    private CoinsIncomeManager m_Income = null!;

    [Inject]
    private GameplayRewardsManager m_Rewards = null!;

    [Inject]
    private IBattleScreens m_Screens = null!;

    private Text3D m_CoinReward = null!;

    /// <summary>
    /// The text starts hidden and climbs from 2.4 to 4.6. Its shrinking starts at 0.95 and takes
    /// 0.13, so it ends at 1.08, just when the text is hidden again; change these times together.
    /// </summary>
    protected override void Build(Builder b) =>
        b.Use(out m_CoinReward, t =>
            {
                t.Style = "income";
                t.Height = 1.3f;
                t.Active = false;
            })
            .Clip("Rise", 1.1f, k =>
                k.Active("CoinReward", true)
                    .Active("CoinReward", false, 1.08f)
                    .LocalMoveTo("CoinReward", new Vector3(0, Height + 2.2f, 0), Ease.OutSine, from: new Vector3(0, Height, 0))
                    .ScaleTo("CoinReward", 1, Ease.OutBack, from: 0, seconds: 0.25f)
                    .ScaleTo("CoinReward", 0, Ease.InSine, from: 1, at: 0.95f, seconds: 0.13f)
            );

    protected override void OnCreate() => Opponent.OnDead += GiveCoins;

    protected override void OnDestroy() => Opponent.OnDead -= GiveCoins;

    public void SetCoinRewardText() => m_CoinReward.Value = "+" + m_Income.GetCoinsAmountFromTower().ToString(CultureInfo.InvariantCulture);

    private void GiveCoins(Opponent opponent)
    {
        // Asked once, so that the player's account and the flying coins get the same number.
        int coins = m_Income.GetCoinsAmountFromTower();
        // The coins are added without a change notice; ShowCoins on the next line is what brings
        // them to the screen.
        m_Rewards.AddCoins(coins, notifyCoinsChange: false);
        m_Screens.ShowCoins(coins, opponent.Position + new Vector3(0, Height, 0));
        // The text needs its value before the clip makes it visible.
        SetCoinRewardText();
        Anim.Play("Rise");
    }
}
