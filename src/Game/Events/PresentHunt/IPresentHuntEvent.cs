namespace Tumbrix.Events;

/// <summary>A track of boxes that points from ordinary levels pay for. Outside the event its commands do nothing.</summary>
public interface IPresentHuntEvent : IEventManager
{
    /// <summary>The change, and the new total.</summary>
    Signal<int, int> OnPointsUpdated { get; }
    Signal<int> OnIndexChanged { get; }
    Signal OnFinalRewardClaimed { get; }
    Signal OnTimeUpdated { get; }

    int Points { get; }
    int BoxIndex { get; }
    int PointsRequiredForCurrentIndex { get; }
    bool CurrentSlotWasOpened { get; }
    bool HasPremium { get; }

    /// <summary>Skipped premium boxes wait in the storage.</summary>
    bool ShouldShowPiggyBank { get; }

    /// <summary>Skipped premium boxes wait in the storage, and the player has the pass that opens them.</summary>
    bool ShouldShowPremiumStorage { get; }

    /// <summary>Those that wait in the storage.</summary>
    IReadOnlyList<int> IndexesOfSkippedRewardBoxes { get; }

    /// <summary>None while the hunt is switched off.</summary>
    PresentHuntRewardsConfig? RewardsConfig { get; }

    bool CHEAT_SkipBoosterPackAnimation { get; set; }

    /// <summary>None past the end of the track.</summary>
    PresentHuntRewardStep? GetRewardStep(int index);
    IEnumerable<PresentHuntRewardStep> GetPremiumRewardSteps();

    /// <summary>Negative once the box is ready.</summary>
    TimeSpan GetSlotRemainingTime();

    void OpenSlotAndSetClaimingTime();
    void SkipTime();
    void ClaimRewards(Action? onRewardsClaimed);

    /// <summary>Puts the current box into the storage. The callback is handed what is to follow when the skip has been shown.</summary>
    void SkipRewards(Action<Action>? onRewardsSkipped);
    void ClaimStoredPremiumRewards(Action? onRewardsClaimed);
    void GrantPremiumPass(Action? onPremiumGranted);
    void UnlockPresentHuntPremium();
}
