/*
 * Moves the player along the track of boxes. Points come in from the collector through AddPoints.
 * Opening a box starts its countdown, claiming it gives its rewards, and a premium box can be
 * skipped into the storage instead; claim and skip both take off the box's points and move the
 * index on. The progress lives in m_Data, and the signals tell the screens of changes.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shop;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The rules of the hunt. The event itself follows the device's clock, the boxes' countdowns follow the server's.</summary>
public sealed class PresentHuntEvent(
    PresentHuntData data,
    ConfigurationProvider<PresentHuntConfiguration> config,
    IDateTimeProvider clock,
    PresentHuntRewardsConfig table,
    PresentHuntResourcesCollector collector,
    PresentHuntTracking tracking,
    IPlayerStanding standing,
    RewardsManager rewards,
    ProductsManager products,
    UIFrame frame
) : EventManagerBase<PresentHuntData, PresentHuntConfiguration>(data, clock), IPresentHuntEvent
{
    public Signal<int, int> OnPointsUpdated { get; } = new();
    public Signal<int> OnIndexChanged { get; } = new();
    public Signal OnFinalRewardClaimed { get; } = new();
    public Signal OnTimeUpdated { get; } = new();

    public int Points => m_Data.Points;
    public int BoxIndex => m_Data.BoxIndex;
    /// <summary>
    /// Zero when the table has no row for the index.
    /// </summary>
    public int PointsRequiredForCurrentIndex => table.GetRow(BoxIndex)?.RequiredPoints ?? 0;
    public bool CurrentSlotWasOpened => m_Data.CurrentSlotWasOpened;
    public bool HasPremium => m_Data.HasPremium;
    public bool ShouldShowPiggyBank => m_Data.HasSkipperRewardsPending;
    public bool ShouldShowPremiumStorage => ShouldShowPiggyBank && HasPremium;
    /// <summary>
    /// Claiming the storage lowers the flag but leaves the saved list as it was. Read it through
    /// this property, which is empty once the flag is down.
    /// </summary>
    public IReadOnlyList<int> IndexesOfSkippedRewardBoxes => ShouldShowPiggyBank ? m_Data.IndexesOfSkippedPremiumRewards : [];
    public PresentHuntRewardsConfig RewardsConfig => table;
    public bool CHEAT_SkipBoosterPackAnimation { get; set; }

    protected override PresentHuntConfiguration Config => config.Config;
    /// <summary>
    /// Built on first use and kept, with the Config object of that moment.
    /// </summary>
    protected override IEventManagerScheduler Scheduler =>
        field ??= new RangedEventManagerBase<PresentHuntData, PresentHuntConfiguration>(m_Data, Config, m_DateTimeProvider);
    protected override bool AutoJoinEvent => true;
    protected override bool AutoAnticipationTime => true;
    protected override bool AutoResetOnEnd => true;

    /// <summary>None outside the event, so that a late press writes nothing into a record that has been wiped.</summary>
    private PresentHuntRewardStep? CurrentStep => IsPlayerOnEvent ? GetRewardStep(BoxIndex) : null;

    public PresentHuntRewardStep? GetRewardStep(int index) => table.GetRewardStepForIndex(index, standing.LeagueId);

    public IEnumerable<PresentHuntRewardStep> GetPremiumRewardSteps() => table.GetPremiumRewardSteps(standing.LeagueId);

    /// <summary>
    /// A box that hasn't been opened has DateTime.MaxValue as its claiming time, so the result is
    /// then enormous.
    /// </summary>
    public TimeSpan GetSlotRemainingTime() => m_Data.SlotClaimingTime - m_DateTimeProvider.ServerNow;

    /// <summary>
    /// Also used to pay, with a negative amount: 120 points and -100 leave 20, and the signal
    /// carries -100 and 20.
    /// </summary>
    public void AddPoints(int amount)
    {
        m_Data.Points += amount;
        OnPointsUpdated.Invoke(amount, Points);
    }

    public void OpenSlotAndSetClaimingTime()
    {
        // A second press on an opened box must not start its countdown again.
        if (CurrentStep is not { } step || m_Data.CurrentSlotWasOpened)
            return;
        m_Data.CurrentSlotWasOpened = true;
        SetClaimingTime(step.TimeToOpenInSeconds);
        tracking.TrackSlotOpened(step);
    }

    public void SkipTime()
    {
        if (!m_Data.CurrentSlotWasOpened)
            return;
        m_Data.TimeSkippedCount++;
        // Moves the end of the wait, not the clock. With 600 seconds to skip, 12:00 becomes 11:50.
        // The end may fall into the past, which makes the remaining time negative and the box
        // ready.
        SetSlotClaimingTime(m_Data.SlotClaimingTime.AddSeconds(-table.TimeToSkipInSeconds));
    }

    public void ClaimRewards(Action? onRewardsClaimed)
    {
        if (CurrentStep is not { } step)
            return;
        GiveRewards(step);
        AddPoints(-step.RequiredPoints);
        // This check and the tracking below have to come before IncreaseRewardIndex, which moves
        // BoxIndex and sets the count of skips to zero.
        GiveFinalRewardsIfPossible();
        tracking.TrackSlotClaimed(step, m_Data.TimeSkippedCount);
        IncreaseRewardIndex();
        onRewardsClaimed?.Invoke();
    }

    public void SkipRewards(Action<Action>? onRewardsSkipped)
    {
        if (CurrentStep is not { IsPremium: true } step)
            return;
        // Boxes that have been taken out of the storage must not come back with this one.
        m_Data.IndexesOfSkippedPremiumRewards = [.. IndexesOfSkippedRewardBoxes, BoxIndex];
        m_Data.HasSkipperRewardsPending = true;
        AddPoints(-step.RequiredPoints);
        tracking.TrackPremiumSlotSkipped(step);
        IncreaseRewardIndex();
        // The tutorial is handed over rather than opened here, so that the receiver can first
        // finish showing the skip.
        onRewardsSkipped?.Invoke(OpenPremiumStorageIfNeeded);
    }

    public void ClaimStoredPremiumRewards(Action? onRewardsClaimed)
    {
        if (!ShouldShowPremiumStorage)
            return;
        // Taken before the flag is lowered, since the property gives an empty list afterwards.
        var stored = IndexesOfSkippedRewardBoxes;
        m_Data.HasSkipperRewardsPending = false;
        // Just the indexes are stored. The rewards are looked up now, for the player's present
        // league, and an index without a step is passed over.
        foreach (var step in stored.Select(GetRewardStep).OfType<PresentHuntRewardStep>())
            GiveRewards(step);
        tracking.TrackPremiumStorageClaimed(BoxIndex, stored.Count);
        onRewardsClaimed?.Invoke();
    }

    public void GrantPremiumPass(Action? onPremiumGranted)
    {
        // The purchase comes last, so it isn't tried outside the event or by an owner of the pass.
        // The pass itself is set by UnlockPresentHuntPremium.
        if (IsPlayerOnEvent && !HasPremium && products.Buy(table.ProductConfig))
            onPremiumGranted?.Invoke();
    }

    public void UnlockPresentHuntPremium() => m_Data.HasPremium = true;

    public override void Dispose()
    {
        collector.DeActivate();
        base.Dispose();
    }

    /// <summary>
    /// A player who is already in the event at initialization doesn't pass through JoinEvent, so
    /// the collector is started here.
    /// </summary>
    protected override void InitializeEventDataInternal()
    {
        if (IsPlayerOnEvent)
            collector.Activate(AddPoints);
    }

    protected override void JoinEvent()
    {
        if (standing.BaseProgressIndex < Config.MinimumDioramaIndex)
            return;
        base.JoinEvent();
        collector.Activate(AddPoints);
    }

    protected override void TickPlayerInEvent() => CheckToAvoidBadTime();

    /// <summary>
    /// The collector stops first, so that it can't add points to the record once it has been wiped.
    /// </summary>
    protected override void ResetEvent()
    {
        collector.DeActivate();
        m_Data.Init();
        base.ResetEvent();
    }

    /// <summary>
    /// The pass shortens the wait: 3600 seconds with a reduction of 2 become 1800. A countdown that
    /// already runs keeps its end when the pass is bought.
    /// </summary>
    private void SetClaimingTime(int seconds) =>
        SetSlotClaimingTime(m_DateTimeProvider.ServerNow.AddSeconds(HasPremium ? Num.Round(seconds / table.PremiumTimeReduction) : seconds));

    private void SetSlotClaimingTime(DateTime time)
    {
        m_Data.SlotClaimingTime = time;
        OnTimeUpdated.Invoke();
    }

    /// <summary>When the server's clock has gone back, the wait begins again rather than grow.</summary>
    private void CheckToAvoidBadTime()
    {
        if (!CurrentSlotWasOpened)
            return;
        double remaining = GetSlotRemainingTime().TotalSeconds;
        // More time left than the box's full wait means that the clock has moved: 3700 seconds
        // left of 3600 start again. The limit is the wait without the pass, even for those who
        // have it.
        if (table.GetRow(BoxIndex) is not { TimeToOpenInSeconds: var seconds } || remaining <= seconds)
            return;
        ZorvicLogger.LogError($"Present Hunt: Opened Slot: {BoxIndex} with waiting time:{seconds} has bad remaining time:{remaining}, resetting.");
        SetClaimingTime(seconds);
    }

    private void GiveRewards(PresentHuntRewardStep step)
    {
        foreach (var reward in step.RewardDefinitions)
            rewards.GiveReward(reward, EGameLocation.presentHunt);
    }

    private void GiveFinalRewardsIfPossible()
    {
        // Not an exact match, because a skipped box doesn't come through here: if box 10 is
        // required and skipped, the claim of box 11 still gives the reward. The flag keeps it to
        // one time.
        if (BoxIndex < table.BoxRequiredForFinalReward || m_Data.FinalRewardUnlocked)
            return;
        m_Data.FinalRewardUnlocked = true;
        rewards.GiveReward(table.FinalReward, EGameLocation.presentHunt);
        OnFinalRewardClaimed.Invoke();
    }

    private void IncreaseRewardIndex()
    {
        m_Data.CurrentSlotWasOpened = false;
        m_Data.SlotClaimingTime = DateTime.MaxValue;
        m_Data.TimeSkippedCount = 0;
        m_Data.BoxIndex++;
        // Raised last, so listeners find the new box unopened and without a countdown.
        OnIndexChanged.Invoke(BoxIndex);
    }

    /// <summary>The first skip explains the storage, unless the player has just bought his way into it.</summary>
    private void OpenPremiumStorageIfNeeded()
    {
        // The call may come late, after an animation, so the event may have ended or the pass been
        // bought since the skip.
        if (m_Data.SkippedRewardTutorialShown || HasPremium || !IsPlayerOnEvent || frame.IsVisible<PresentsHuntsPremiumStoragePopup>())
            return;
        m_Data.SkippedRewardTutorialShown = true;
        frame.Open<PresentsHuntsPremiumStoragePopup>(new PresentsHuntsPremiumStoragePopupProperties("Holiday_Piggybank_Tutorial"));
    }
}
