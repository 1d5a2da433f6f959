namespace Tumbrix.Battle;

/// <summary>What a level brought: the counters of both result screens.</summary>
public sealed class RewardsList : Component
{
    public float DelayBetweenElements = 0.12f;

    private RewardElement m_Coins = null!, m_Bricks = null!;
    private IconRewardElement m_Shields = null!;
    private bool m_AreResourcesVisible = true;

    protected override void Build(Builder b) => b.Size(1000, 240)
        .Row(r => r.Use(out m_Coins).Use(out m_Bricks, x => (x.Icon, x.UpdateSfxEvent) = ("icons/brick", "brick")).Use(out m_Shields), gap: 30, size: new(1000, 240));

    public void ResetRewards()
    {
        m_Coins.ResetValue();
        m_Bricks.ResetValue();
        m_Shields.ResetValue();
    }

    public void SetupResourcesVisibility(bool shouldShowResources) => m_Bricks.Active = m_AreResourcesVisible = shouldShowResources;

    public void SetupRewardsVisibility(RewardListParameters parameters) => m_Shields.Active = parameters.ShieldsAmount > 0;

    public void ShowNewRecordsFeedback(bool hasBrickNewRecord, bool hasCoinsNewRecord)
    {
        if (hasBrickNewRecord) m_Bricks.ShowNewRecordFeedback();
        if (hasCoinsNewRecord) m_Coins.ShowNewRecordFeedback();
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
        if (!m_Shields.Active) yield break;
        m_Shields.AnimateIcons(parameters.ShieldsAmount);
        yield return Wait.Seconds(DelayBetweenElements);
    }

    public IEnumerator<Wait> ApplyMultiplierWithAnimation(GameplayRewardsManager.Rewards rewards, float multiplier)
    {
        if (m_AreResourcesVisible)
        {
            m_Bricks.ApplyMultiplierWithAnimation(rewards.Bricks, multiplier);
            yield return Wait.Seconds(DelayBetweenElements);
        }
        m_Coins.ApplyMultiplierWithAnimation(rewards.Coins, multiplier);
    }
}
