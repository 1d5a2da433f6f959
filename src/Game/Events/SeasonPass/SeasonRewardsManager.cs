/*
 * Decides which rewards of the season track a player may take, and gives them. SeasonsData holds
 * the state it reads and writes: the reached tier, the pass and the claimed sides; the track
 * itself comes from the reward list. A claim passes CanBeClaimed, then GetReward, which may put a
 * fallback in place of the configured reward, and is then recorded and handed to RewardsManager.
 * Changes of the pass end in UpdateNoAds, so that the season's no-ads follow HasPremium.
 */
using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.Events;

/// <summary>The two sides of the track, and the pass that opens the second.</summary>
public sealed class SeasonRewardsManager
{
    private readonly SeasonRewardListConfig m_RewardList;
    private readonly SeasonsData m_Data;
    private readonly RewardsManager m_RewardsManager;
    private readonly NoAdsManager m_NoAdsManager;
    private readonly SeasonRewardsFallbackManager m_FallbackManager;

    public SeasonRewardsManager(SeasonRewardListConfig rewardList, SeasonsData data, RewardsManager rewards, NoAdsManager noAds, ArmoryManager armory)
    {
        m_RewardList = rewardList;
        m_Data = data;
        m_RewardsManager = rewards;
        m_NoAdsManager = noAds;
        m_FallbackManager = new(armory, data);
        foreach (var (step, isPremium) in Sides)
            m_FallbackManager.FixClaimedRewardFromPrevVersions(step, isPremium);
        // The record may already hold a pass when this manager is made, so the no-ads are set from
        // it here as well.
        UpdateNoAds();
    }

    /// <summary>In the track's order, the free side first.</summary>
    private IEnumerable<(SeasonStepDefinition Step, bool IsPremium)> Sides =>
        m_RewardList.SeasonStepDefinitions.SelectMany(step => new[] { (step, false), (step, true) });

    private IEnumerable<(SeasonStepDefinition Step, bool IsPremium)> Pending => Sides.Where(x => CanBeClaimed(x.Step.Tier, x.IsPremium));

    public RewardDefinition? GetReward(SeasonStepDefinition step, bool isPremium) => m_FallbackManager.GetReward(step, isPremium);

    /// <summary>
    /// A side without a configured reward can't be claimed, nor can a tier off the track, for which
    /// StepOf gives null.
    /// </summary>
    public bool CanBeClaimed(int tier, bool isPremium) =>
        tier <= m_Data.CurrentTier
        && (m_Data.HasPremium || !isPremium)
        && !m_Data.IsRewardClaimed(tier, isPremium)
        && StepOf(tier)?.Side(isPremium) is not null;

    public void ClaimReward(SeasonStepDefinition step, bool isPremium)
    {
        if (!CanBeClaimed(step.Tier, isPremium) || GetReward(step, isPremium) is not { } reward)
            return;
        // The flag says whether the reward differs from the configured one. The reward was fetched
        // before this line, so marking the claim can't change what is given.
        m_Data.ClaimReward(step.Tier, isPremium, fallback: reward != step.Side(isPremium));
        m_RewardsManager.GiveReward(reward, EGameLocation.season);
    }

    public void GiveFromStarsMachine(RewardDefinition stars) => m_RewardsManager.GiveReward(stars, EGameLocation.season);

    public void ClaimPendingRewards()
    {
        foreach (var (step, isPremium) in Sides)
            ClaimReward(step, isPremium);
    }

    public int GetPendingRewards() => Pending.Count();

    public List<RewardDefinition> GetUnclaimedRewards() => SumByType(Pending);

    /// <summary>
    /// Takes in claimed sides too and doesn't ask for the pass, so it also tells a player without
    /// one what it would bring.
    /// </summary>
    public List<RewardDefinition> GetReachedPremiumRewards() => SumByType(Sides.Where(x => x.IsPremium && x.Step.Tier <= m_Data.CurrentTier));

    /// <summary>After the season nobody is promised what he can't reach any more.</summary>
    public RewardDefinition? GetPromotedReward(bool isSeasonOver)
    {
        bool isPremium = m_RewardList.PromotedRewardIsPremium,
            isInReach = !isSeasonOver || m_RewardList.PromotedRewardTier <= m_Data.CurrentTier;
        // With the promoted tier at 20 and the player at 15, the reward shows while the season
        // runs and is null once it is over. It is also null when a fallback would take its place.
        return isInReach && StepOf(m_RewardList.PromotedRewardTier) is { } step && !m_FallbackManager.ShouldUseFallback(step, isPremium)
            ? step.Side(isPremium)
            : null;
    }

    public void UnlockPremiumSeason(EGameLocation source, IReadOnlyDictionary<string, object>? extraParams)
    {
        m_Data.HasPremium = true;
        EconomyTracking.Track(source, Item.season_pass, amount: 1, finalBalance: 1, extraParams);
        UpdateNoAds();
    }

    public void RemovePremiumSeason()
    {
        // Tracked only when there is a pass to lose, so that a reset without one books no -1.
        if (m_Data.HasPremium)
            EconomyTracking.Track(EGameLocation.season, Item.season_pass, amount: -1, finalBalance: 0);
        m_Data.HasPremium = false;
        UpdateNoAds();
    }

    /// <summary>
    /// Tiers count from 1 and the list from 0. An index outside the list, such as -1 for tier 0,
    /// gives null.
    /// </summary>
    private SeasonStepDefinition? StepOf(int tier) => m_RewardList.SeasonStepDefinitions.ElementAtOrDefault(tier - 1);

    /// <summary>
    /// Rewards of one type become one entry: 50 and 100 give 150. Sides for which GetReward gives
    /// null drop out at OfType.
    /// </summary>
    private List<RewardDefinition> SumByType(IEnumerable<(SeasonStepDefinition Step, bool IsPremium)> sides) =>
        [
            .. sides
                .Select(x => GetReward(x.Step, x.IsPremium))
                .OfType<RewardDefinition>()
                .GroupBy(reward => reward.RewardTypeDef, (type, rewards) => new RewardDefinition(type, rewards.Sum(reward => reward.Amount))),
        ];

    private void UpdateNoAds()
    {
        if (m_Data.HasPremium)
            m_NoAdsManager.AddNoAds(ENoAdsType.Season, EGameLocation.season);
        else
            m_NoAdsManager.RemoveNoAds(ENoAdsType.Season, EGameLocation.season);
    }
}
