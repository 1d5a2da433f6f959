/*
 * Tries out the row of counters on a page of its own with fixed sums. Two buttons start the row
 * again through Show, once with coins and bricks only and once with every kind of reward, and the
 * third counts on to tripled sums. The first set also plays at the start, without a press.
 */
namespace Tumbrix.Battle;

[Showcase("rewards-list")]
internal sealed class RewardsListShowcase : Component
{
    private static readonly Sprite? s_Pack = Content.Sprite("icons/pack"),
        s_Star = Content.Sprite("icons/star");

    private RewardsList m_Rewards = null!;
    private Button m_Usual = null!,
        m_Everything = null!,
        m_Multiply = null!;

    protected override void Build(Builder b) =>
        b.Canvas(c =>
            c.Panel("page")
                .Use(out m_Rewards)
                .Row(
                    r =>
                        r.Button(out m_Usual, "neutral", "Usual", size: new(300, 110))
                            .Button(out m_Everything, "neutral", "All", size: new(300, 110))
                            .Button(out m_Multiply, "neutral", "x3", size: new(300, 110)),
                    gap: 24,
                    size: new(1000, 160),
                    at: new(0, -320)
                )
        );

    protected override void OnStart()
    {
        m_Usual.OnClick(() => Show(new() { CoinsAmount = 340, ResourcesAmount = 95 }));
        m_Everything.OnClick(() =>
            Show(
                new()
                {
                    CoinsAmount = 340,
                    ResourcesAmount = 95,
                    BonusRewardMultiplier = 3,
                    ShieldsAmount = 2,
                    BoosterPacks = [new(new() { SmallIcon = s_Pack }, new())],
                    ExtraRewards = [new(s_Star, 7, isMultiplicative: true, 1.5f)],
                }
            )
        );
        // The sums are passed in as finished products of the 340 coins and 95 bricks shown before:
        // 3 * 340 = 1020 and 3 * 95 = 285.
        m_Multiply.OnClick(() => Run(m_Rewards.ApplyMultiplierWithAnimation(new(1020, 285), 3)));
        Show(new() { CoinsAmount = 340, ResourcesAmount = 95 });
    }

    /// <summary>
    /// Keeps the order the row needs. Without the reset, the star of an earlier press would stay
    /// beside the new counters.
    /// </summary>
    private void Show(RewardListParameters parameters)
    {
        m_Rewards.ResetRewards();
        m_Rewards.SetupRewardsVisibility(parameters);
        Run(m_Rewards.ShowWithAnimation(parameters));
    }
}
