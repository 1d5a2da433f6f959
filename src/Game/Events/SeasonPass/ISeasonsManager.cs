using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.Events;

/// <summary>The season pass, as its screens and other features see it.</summary>
public interface ISeasonsManager : IEventManager
{
    Signal OnRewardClaimed { get; }
    Signal OnMissionsRotated { get; }
    Signal OnMissionCompleted { get; }
    Signal OnStarsTierClaimed { get; }
    Signal OnMissionClaimed { get; }

    bool IsFeatureEnabled { get; }
    SeasonsManagerSettings Settings { get; }

    /// <summary>There whenever the feature is enabled and initialized; between two seasons it is the coming one.</summary>
    SeasonConfig? CurrentSeasonConfig { get; }

    SeasonVisualConfig SeasonVisualConfig { get; }

    /// <summary>Ids of cards that this season hides.</summary>
    IReadOnlyList<int> CurrentSeasonCardBlacklist { get; }

    // Tiers

    /// <summary>How many tiers of the track are reached.</summary>
    int CurrentRewardTier { get; }

    int MaxRewardTier { get; }

    /// <summary>The tiers of the stars machine count too.</summary>
    int CurrentReachedTier { get; }

    /// <summary>Towards the next tier.</summary>
    int PlayerSeasonPoints { get; }

    int NextTierSeasonPoints { get; }

    int GetSeasonPointsForTier(int tier);

    void AddSeasonPoints(int amount);

    /// <summary>What the stars machine pays for the next tier beyond the track.</summary>
    RewardDefinition StarsMachineReward { get; }

    /// <summary>Spends the points of one tier beyond the track, if they are there, and gives the machine's reward for it.</summary>
    bool IncreaseStarsTier();

    // Rewards

    IReadOnlyList<SeasonStepDefinition> SeasonSteps { get; }

    /// <summary>What the pass is advertised with, unless the player has it already.</summary>
    RewardDefinition? PromotedReward { get; }

    /// <summary>What is shown and given: the step's own reward, its fallback, or none.</summary>
    RewardDefinition? GetReward(SeasonStepDefinition step, bool isPremium);

    bool IsRewardClaimed(int tier, bool premium);

    bool CanBeClaimed(int tier, bool isPremium);

    void ClaimReward(SeasonStepDefinition step, bool isPremium);

    /// <summary>How many can be claimed.</summary>
    int GetPendingRewards();

    /// <summary>Those that can be claimed, summed by kind.</summary>
    List<RewardDefinition> GetUnclaimedRewards();

    /// <summary>What the pass has brought so far, or would bring at once; summed by kind.</summary>
    List<RewardDefinition> GetReachedPremiumRewards();

    /// <summary>After the end: gives what is left, and schedules the next season.</summary>
    void ClaimUnClaimedRewards();

    // The pass

    bool HasPremium { get; }
    bool NeedsToShowEndPromo { get; }

    ProductConfig? GetPassProduct();

    void SetDiscountLevel(EDiscountLevel discountLevel);

    void UnlockPremiumSeason(EGameLocation location, IReadOnlyDictionary<string, object>? extraParams = null);

    // Missions

    /// <summary>How many harder draws the player has asked for today.</summary>
    int BonusIteration { get; }

    /// <summary>Empty until the player has joined.</summary>
    SeasonMissions GetMissions(SeasonMissionsContainerType containerType);

    void SkipMission(SeasonMissionsContainerType containerType, MissionBase mission);

    void ClaimMission(MissionBase mission, int rewardMultiplier, SeasonMissionsContainerType missionsType);

    void RequestBonusMissions(SeasonMissionsContainerType type);

    // What the player has seen

    bool ShouldShowInfoPopup { get; }

    void SeasonShown();

    void TrackImpression();

    void TrackAnticipationScreen();
}
