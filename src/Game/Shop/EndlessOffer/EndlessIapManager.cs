/*
 * Runs a weekly event in which the player claims a chain of rewards step by step. A step that is
 * not paid goes from ClaimRewards straight to GiveRewards. A paid one goes through
 * ProductsManager, whose product holds an EndlessIapReward, and that reward's provider calls
 * GiveRewards. The saved RewardIndex ties it together: it names the step to give, and GiveRewards
 * moves it on.
 */
using System.Globalization;
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Progression;

namespace Tumbrix.Shop;

public sealed class EndlessIapManager(
    EndlessIapRewardConfigsContainer chains,
    EndlessIapData data,
    IDateTimeProvider clock,
    ConfigurationProvider<EndlessIapConfiguration> config,
    RewardsManager rewards,
    ArmoryManager armory,
    IPlayerStanding standing,
    ProductsManager products
) : EventManagerBase<EndlessIapData, EndlessIapConfiguration>(data, clock), IEndlessIapManager
{
    public bool IsFeatureEnabled => Config.IsFeatureEnabled;
    public long EventId => m_Data.EventId;
    public int RewardIndex => m_Data.RewardIndex;
    public EndlessIapVariantsType VariantType => m_Data.VariantsType;
    public IReadOnlyList<EndlessIapRewardStep> EndlessIapRewardSteps => Chain.RewardSteps;
    public bool ClaimedEverything => RewardIndex >= Chain.RewardSteps.Count;

    protected override EndlessIapConfiguration Config { get; } = config.Config;
    /// <summary>
    /// An initialiser cannot read the Config property, so the scheduler takes the same object from
    /// the provider. It also shares this manager's data.
    /// </summary>
    protected override IEventManagerScheduler Scheduler { get; } =
        new WeeklyEventManagerBase<EndlessIapData, EndlessIapConfiguration>(data, config.Config, clock);
    protected override bool AutoJoinEvent => true;
    protected override bool AutoAnticipationTime => true;
    protected override bool AutoResetOnEnd => true;

    private EndlessIapRewardsConfig Chain
    {
        get
        {
            var ofVariant = chains.GetRewardConfigs(VariantType);
            // A ConfigId out of range takes the nearest chain: 9 among four chains gives index 3.
            // A variant without chains would make the clamp throw.
            return ofVariant[Math.Clamp(Config.ConfigId, 0, ofVariant.Count - 1)];
        }
    }

    /// <summary>
    /// Null outside the event and once the index has passed the last step, so callers need only
    /// this one check.
    /// </summary>
    private EndlessIapRewardStep? CurrentStep => IsPlayerOnEvent ? Chain.RewardSteps.ElementAtOrDefault(RewardIndex) : null;

    public void ClaimRewards(Action? onRewardClaimed)
    {
        if (CurrentStep is not { } step)
            return;
        // A video step takes this path like a free one, so the video must be over before the call.
        // On the paid path the provider passes no callback to GiveRewards, hence the call here
        // after a successful purchase.
        if (!step.IsPaid)
            GiveRewards(onRewardClaimed, null, null);
        else if (products.Buy(step.ProductConfig!, new EndlessIapPurchaseMetadata(RewardIndex)))
            onRewardClaimed?.Invoke();
    }

    public void GiveRewards(Action? onRewardClaimed, string? subPlacement, IReadOnlyDictionary<string, object>? extraParams)
    {
        if (CurrentStep is not { } step)
        {
            Log.Warn($"The endless offer has no step {RewardIndex} to give");
            return;
        }
        // Works on a copy, so the caller's dictionary keeps the full price.
        var tracking = extraParams?.ToDictionary();
        // Splits the price over the step's rewards, as each is tracked by itself: a cost of 9 for
        // three rewards is tracked as 3 each.
        if (tracking?.GetValueOrDefault(EconomyTracking.InAppInfoKey) is InAppTrackingInfo purchase)
            tracking[EconomyTracking.InAppInfoKey] = purchase with { RewardCost = purchase.RewardCost / step.RewardDefinition.Count };
        foreach (var reward in step.RewardDefinition)
        {
            // Only coins grow with the card tier; other rewards keep their configured amount.
            int amount = reward.RewardTypeDef is CoinsRewardDefinition ? GetMultipliedCoinReward(reward.Amount) : reward.Amount;
            rewards.GiveReward(reward, amount, EGameLocation.endless_iap, subPlacement, tracking);
        }
        // Moves on after the whole step is given and before the callback, which therefore already
        // sees the next step.
        m_Data.RewardIndex++;
        onRewardClaimed?.Invoke();
    }

    public int GetMultipliedCoinReward(int baseAmount)
    {
        var multipliers = Chain.CoinsMultipliersByTier;
        // A tier beyond the list takes the last multiplier: with 1, 1.5 and 2, tier 5 turns 300
        // coins into 600.
        return Num.Round(multipliers[Math.Clamp(armory.HighestCardTier, 0, multipliers.Count - 1)] * baseAmount);
    }

    protected override void InitializeNewEventData(bool eventNotShown, bool isAnticipationTime)
    {
        // Week 1 holds the first of January, and weeks change on Sunday. Week 12 gives
        // InfiniteBounty and week 13 EndlessIap, unless the configuration forces a variant.
        int week = CultureInfo.InvariantCulture.Calendar.GetWeekOfYear(m_Data.StartingTime, CalendarWeekRule.FirstDay, DayOfWeek.Sunday);
        var inTurn = week % 2 == 0 ? EndlessIapVariantsType.InfiniteBounty : EndlessIapVariantsType.EndlessIap;
        m_Data.VariantsType = Config.ForceVariant ? Config.ParseEventVariantType() : inTurn;
    }

    protected override void JoinEvent()
    {
        // Below the minimum the event is simply not joined: with the default of 3, progress 2
        // stays out and 3 gets in.
        if (standing.BaseProgressIndex >= Config.MinimumDioramaIndex)
            base.JoinEvent();
    }

    protected override void ResetEvent()
    {
        // Otherwise the next chain would begin at the step where this one stopped.
        m_Data.RewardIndex = 0;
        base.ResetEvent();
    }
}
