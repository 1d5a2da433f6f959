/*
 * Stands in for the hunt when there is none: its state is empty, its commands do nothing, and
 * callers can use it without a null check.
 */
namespace Tumbrix.Events;

public sealed class NullPresentHuntEvent : NullEventManager, IPresentHuntEvent
{
    /// <summary>
    /// The signals are real objects, so listeners can subscribe as usual. This class doesn't invoke
    /// them.
    /// </summary>
    public Signal<int, int> OnPointsUpdated { get; } = new();
    public Signal<int> OnIndexChanged { get; } = new();
    public Signal OnFinalRewardClaimed { get; } = new();
    public Signal OnTimeUpdated { get; } = new();

    public int Points => 0;
    public int BoxIndex => 0;
    public int PointsRequiredForCurrentIndex => 0;
    public bool CurrentSlotWasOpened => false;
    public bool HasPremium => false;
    public bool ShouldShowPiggyBank => false;
    public bool ShouldShowPremiumStorage => false;
    public IReadOnlyList<int> IndexesOfSkippedRewardBoxes => [];
    public PresentHuntRewardsConfig? RewardsConfig => null;
    public bool CHEAT_SkipBoosterPackAnimation { get; set; }

    public PresentHuntRewardStep? GetRewardStep(int index) => null;

    public IEnumerable<PresentHuntRewardStep> GetPremiumRewardSteps() => [];

    /// <summary>
    /// Zero is not negative, so by the interface's rule no box counts as ready.
    /// </summary>
    public TimeSpan GetSlotRemainingTime() => TimeSpan.Zero;

    public void OpenSlotAndSetClaimingTime() { }

    public void SkipTime() { }

    /// <summary>
    /// The callback is dropped, not called. Whoever waits for it to go on would wait in vain; the
    /// same holds for the commands below.
    /// </summary>
    public void ClaimRewards(Action? onRewardsClaimed) { }

    public void SkipRewards(Action<Action>? onRewardsSkipped) { }

    public void ClaimStoredPremiumRewards(Action? onRewardsClaimed) { }

    public void GrantPremiumPass(Action? onPremiumGranted) { }

    public void UnlockPresentHuntPremium() { }
}
