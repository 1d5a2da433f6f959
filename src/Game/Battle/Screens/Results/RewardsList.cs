/*
 * Counts up what a level brought in one row of counters, which shrinks when it would get too wide.
 * ResetRewards empties the row, SetupRewardsVisibility then decides which counters take part and
 * creates one for each extra reward shown, and ShowWithAnimation runs as a coroutine over the
 * result. ApplyMultiplierWithAnimation later takes bricks, coins and extras on to their multiplied
 * sums. The Active flags and the list of extra elements, both filled during setup, tell the
 * coroutines what to animate.
 */
namespace Tumbrix.Battle;

/// <summary>What a level brought: the counters of both result screens.</summary>
public sealed class RewardsList : Component
{
    private const float Width = 1000,
        CounterWidth = 220,
        Gap = 30;

    public float DelayBetweenElements = 0.12f;

    private readonly List<ExternalRewardElement> m_ExternalRewardElements = [];
    private Row m_Counters = null!;
    private RewardElement m_Coins = null!,
        m_Bricks = null!;
    private IconRewardElement m_Shields = null!,
        m_BoosterPacks = null!;
    private bool m_AreResourcesVisible = true;

    protected override void Build(Builder b) =>
        b.Size(Width, 240)
            .Row(
                out m_Counters,
                r =>
                    r.Use(out m_Coins)
                        .Use(out m_Bricks, x => (x.Icon, x.UpdateSfxEvent) = ("icons/brick", "brick"))
                        .Use(out m_Shields)
                        .Use(out m_BoosterPacks),
                gap: Gap,
                size: new(Width, 240)
            );

    /// <summary>Also those of an earlier level's events go.</summary>
    public void ResetRewards()
    {
        m_Coins.ResetValue();
        m_Bricks.ResetValue();
        m_Shields.ResetValue();
        m_BoosterPacks.ResetValue();
        // Destroying an element doesn't take it off the list. Without the Clear after it, the next
        // count and the coroutines would still reach the destroyed ones.
        foreach (var element in m_ExternalRewardElements)
            element.Destroy();
        m_ExternalRewardElements.Clear();
    }

    /// <summary>
    /// The flag is kept beside Active because both coroutines read it to skip the bricks together
    /// with their delay.
    /// </summary>
    public void SetupResourcesVisibility(bool shouldShowResources) => m_Bricks.Active = m_AreResourcesVisible = shouldShowResources;

    /// <summary>
    /// Adds to the extra elements without clearing them, so ResetRewards has to come first or the
    /// earlier ones stay in the row.
    /// </summary>
    public void SetupRewardsVisibility(RewardListParameters parameters)
    {
        m_Shields.Active = parameters.ShieldsAmount > 0;
        m_BoosterPacks.Active = parameters.BoosterPacks.Count > 0;
        // An event whose carrier the level never reached has no picture yet, and nothing to show.
        foreach (var reward in parameters.ExtraRewards.Where(reward => reward is not { Icon: null, Amount: 0 }))
            m_ExternalRewardElements.Add(Create<ExternalRewardElement>(m_Counters, x => x.Reward = reward));
        // Reads the Active flags, so it has to follow the two lines that set them, and
        // SetupResourcesVisibility has to be called earlier for the bricks to be counted rightly.
        int counters =
            m_ExternalRewardElements.Count + new Component[] { m_Coins, m_Bricks, m_Shields, m_BoosterPacks }.Count(counter => counter.Active);
        // n counters take n * 250 - 30 units: four take 970 and keep scale 1, five take 1220 and
        // shrink to about 0.82. Min stops a short row from growing.
        m_Counters.Scale = new(MathF.Min(1, Width / (counters * (CounterWidth + Gap) - Gap)));
    }

    public void ShowNewRecordsFeedback(bool hasBrickNewRecord, bool hasCoinsNewRecord)
    {
        if (hasBrickNewRecord)
            m_Bricks.ShowNewRecordFeedback();
        if (hasCoinsNewRecord)
            m_Coins.ShowNewRecordFeedback();
    }

    public IEnumerator<Wait> ShowWithAnimation(RewardListParameters parameters)
    {
        if (m_AreResourcesVisible)
        {
            m_Bricks.SetBonusMultiplier(parameters.BonusRewardMultiplier);
            m_Bricks.ChangeValueWithAnimation(parameters.ResourcesAmount);
            yield return Wait.Seconds(DelayBetweenElements);
        }
        m_Coins.ChangeValueWithAnimation(parameters.CoinsAmount);
        yield return Wait.Seconds(DelayBetweenElements);
        // A counter that is left out costs no delay, so the next one follows without a gap.
        if (m_Shields.Active)
        {
            m_Shields.AnimateIcons([.. Enumerable.Repeat(Content.Sprite("icons/shield"), parameters.ShieldsAmount)]);
            yield return Wait.Seconds(DelayBetweenElements);
        }
        if (m_BoosterPacks.Active)
        {
            m_BoosterPacks.AnimateIcons([.. parameters.BoosterPacks.Select(pack => pack.BoosterPackConfig.SmallIcon)]);
            yield return Wait.Seconds(DelayBetweenElements);
        }
        foreach (var element in m_ExternalRewardElements)
            yield return Wait.For(element.AnimateAmount(DelayBetweenElements));
    }

    /// <summary>
    /// Bricks and coins are given their new sums along with the multiplier, extras only the
    /// multiplier. Shields and booster packs stay as they are.
    /// </summary>
    public IEnumerator<Wait> ApplyMultiplierWithAnimation(GameplayRewardsManager.Rewards rewards, float multiplier)
    {
        if (m_AreResourcesVisible)
        {
            m_Bricks.ApplyMultiplierWithAnimation(rewards.Bricks, multiplier);
            yield return Wait.Seconds(DelayBetweenElements);
        }
        m_Coins.ApplyMultiplierWithAnimation(rewards.Coins, multiplier);
        yield return Wait.Seconds(DelayBetweenElements);
        foreach (var element in m_ExternalRewardElements)
        {
            element.ShowMultipliedResult(multiplier);
            yield return Wait.Seconds(DelayBetweenElements);
        }
    }
}
