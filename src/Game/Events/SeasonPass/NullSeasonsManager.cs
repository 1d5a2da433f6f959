/*
 * Stands in for the season pass when there is none, so that screens and other features can call
 * ISeasonsManager without asking first whether it exists. It keeps no progress: counts are 0,
 * yes-or-no questions get false, lists are empty, and the season, the product and the rewards of a
 * step are null. Commands change nothing. The two that would hand the player something, points or
 * the pass, also log a warning, because what was given is lost here.
 */
using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.Events;

/// <summary>There are no seasons. Whoever asks gets a neutral answer.</summary>
public class NullSeasonsManager : NullEventManager, ISeasonsManager
{
    /// <summary>
    /// The signals are real objects, so listeners can subscribe as usual; nothing in this class
    /// raises them.
    /// </summary>
    public Signal OnRewardClaimed { get; } = new();

    public Signal OnMissionsRotated { get; } = new();

    public Signal OnMissionCompleted { get; } = new();

    public Signal OnStarsTierClaimed { get; } = new();

    public Signal OnMissionClaimed { get; } = new();

    public bool IsFeatureEnabled => false;
    /// <summary>
    /// A bare settings object whose Products and Seasons lists are empty. Its GetProduct and
    /// GetSeasonForDate fall back on a list entry, so they need IsFeatureEnabled to be checked
    /// first.
    /// </summary>
    public SeasonsManagerSettings Settings { get; } = new();
    public SeasonConfig? CurrentSeasonConfig => null;
    public SeasonVisualConfig SeasonVisualConfig { get; } = new();
    public IReadOnlyList<int> CurrentSeasonCardBlacklist => [];
    public int CurrentRewardTier => 0;
    public int MaxRewardTier => 0;
    public int CurrentReachedTier => 0;
    public int PlayerSeasonPoints => 0;
    public int NextTierSeasonPoints => 0;
    public IReadOnlyList<SeasonStepDefinition> SeasonSteps => [];
    public RewardDefinition? PromotedReward => null;
    public bool HasPremium => false;
    public bool NeedsToShowEndPromo => false;
    public int BonusIteration => 0;
    public bool ShouldShowInfoPopup => false;

    public int GetSeasonPointsForTier(int tier) => 0;

    public void AddSeasonPoints(int amount) => Log.Warn("Season points were given while there are no seasons");

    public RewardDefinition StarsMachineReward => new();

    public bool IncreaseStarsTier() => false;

    public RewardDefinition? GetReward(SeasonStepDefinition step, bool isPremium) => null;

    public bool IsRewardClaimed(int tier, bool premium) => false;

    public bool CanBeClaimed(int tier, bool isPremium) => false;

    public void ClaimReward(SeasonStepDefinition step, bool isPremium) { }

    public int GetPendingRewards() => 0;

    public List<RewardDefinition> GetUnclaimedRewards() => [];

    public List<RewardDefinition> GetReachedPremiumRewards() => [];

    public void ClaimUnClaimedRewards() { }

    public ProductConfig? GetPassProduct() => null;

    public void SetDiscountLevel(EDiscountLevel discountLevel) { }

    public void UnlockPremiumSeason(EGameLocation location, IReadOnlyDictionary<string, object>? extraParams = null) =>
        Log.Warn("The season pass was given while there are no seasons");

    /// <summary>
    /// A container of the requested type rather than null, because the missions tab subscribes to
    /// its signals and reads its list as soon as it is enabled. Each call makes a new one.
    /// </summary>
    public SeasonMissions GetMissions(SeasonMissionsContainerType containerType) => new(containerType);

    public void SkipMission(SeasonMissionsContainerType containerType, MissionBase mission) { }

    public void ClaimMission(MissionBase mission, int rewardMultiplier, SeasonMissionsContainerType missionsType) { }

    public void RequestBonusMissions(SeasonMissionsContainerType type) { }

    public void SeasonShown() { }

    public void TrackImpression() { }

    public void TrackAnticipationScreen() { }
}
