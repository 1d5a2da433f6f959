/*
 * Takes a season from its start to its summary. InitializeNewEventData picks the variant and card
 * blacklist for a start, InitializeEventDataInternal builds the tier, reward and mission managers,
 * JoinEvent gives the player his missions, and TickPlayerInEvent rotates and saves them. After the
 * end, ClaimUnClaimedRewards pays what is left, and ResetEvent puts the record by and clears it.
 * SeasonsData is shared with the tier and reward managers, which do the work behind the public
 * calls. Calls that need a manager or CurrentSeasonConfig work only after
 * InitializeEventDataInternal has run.
 */
using Tumbrix.Battle;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.Shop;

namespace Tumbrix.Events;

/// <summary>The monthly season. It keeps the calendar; its missions, tiers and rewards have a manager each, made anew for every season.</summary>
public sealed class SeasonsManager(
    SeasonsData data,
    IDateTimeProvider clock,
    ConfigurationProvider<SeasonsConfiguration> configurationProvider,
    IRemoteConfig remote,
    SeasonsManagerSettings settings,
    SeasonsTracker tracker,
    IPreludeSeasonManager prelude,
    LevelProgressionProvider levels,
    Instantiator instantiator,
    Lifetime lifetime
) : EventManagerBase<SeasonsData, SeasonsConfiguration>(data, clock), ISeasonsManager
{
    /// <summary>Longer than the pass can open a season before its start: one that lies further ahead was joined on a clock that was.</summary>
    private static readonly TimeSpan s_LongestEarlyAccess = TimeSpan.FromDays(40);

    /// <summary>0 from the moment a season is joined until the player has seen it.</summary>
    private const string SeasonShownKey = "seasonShow";

    /// <summary>
    /// These three are replaced whenever InitializeEventDataInternal runs, so other code should
    /// come through this class and not hold on to one of them.
    /// </summary>
    private SeasonMissionsManager? m_Missions;
    private SeasonTiersManager m_Tiers = null!;
    private SeasonRewardsManager m_Rewards = null!;
    /// <summary>
    /// Lives in memory only, so a discount has to be set again after a restart.
    /// </summary>
    private EDiscountLevel m_ProductDiscount;

    /// <summary>The start for which the record's variant and card blacklist were chosen.</summary>
    private DateTime m_ChosenFor = data.StartingTime;

    public Signal OnRewardClaimed { get; } = new();
    public Signal OnMissionsRotated { get; } = new();
    public Signal OnMissionCompleted { get; } = new();
    public Signal OnStarsTierClaimed { get; } = new();
    public Signal OnMissionClaimed { get; } = new();

    public bool IsFeatureEnabled => Config.IsEventEnabled;
    public SeasonsManagerSettings Settings => settings;
    public SeasonConfig? CurrentSeasonConfig { get; private set; }
    public SeasonVisualConfig SeasonVisualConfig => CurrentSeasonConfig!.VisualConfig;
    public IReadOnlyList<int> CurrentSeasonCardBlacklist => m_Data.BlacklistedCards;
    public override bool IsEarlyAccess => m_Data.HasPremium && AnticipationTime > TimeSpan.Zero && AnticipationTime < s_LongestEarlyAccess;

    protected override SeasonsConfiguration Config => configurationProvider.Config;
    protected override IEventManagerScheduler Scheduler =>
        new MonthlyEventManagerBase<SeasonsData, SeasonsConfiguration>(m_Data, Config, m_DateTimeProvider);
    protected override bool AutoJoinEvent => true;
    protected override bool AutoAnticipationTime => true;
    /// <summary>
    /// The record has to outlast the end of the season, because ClaimUnClaimedRewards still pays
    /// from it.
    /// </summary>
    protected override bool AutoResetOnEnd => false;

    // Tiers

    public int CurrentRewardTier => m_Data.CurrentTier;
    public int MaxRewardTier => SeasonSteps.Count;
    public int CurrentReachedTier => m_Data.CurrentTier + m_Data.StarsTier;
    public int PlayerSeasonPoints => m_Data.SeasonPoints;
    public int NextTierSeasonPoints => m_Tiers.NextTierSeasonPoints;

    public int GetSeasonPointsForTier(int tier) => m_Tiers.GetSeasonPointsForTier(tier);

    public void AddSeasonPoints(int amount) => m_Tiers.AddSeasonPoints(amount);

    /// <summary>
    /// The amount is the number of the tier about to be claimed, up to the maximum in the settings:
    /// with 30 tiers on the track and 4 beyond it, 35.
    /// </summary>
    public RewardDefinition StarsMachineReward =>
        new(settings.StarsMachineRewardType, Math.Min(CurrentReachedTier + 1, settings.StarsMachineMaxRewardTier));

    public bool IncreaseStarsTier()
    {
        // Read before the tier goes up, since the amount follows it. At reached tier 30 this pays
        // 31; read afterwards, it would pay 32.
        var reward = StarsMachineReward;
        if (!m_Tiers.IncreaseStarsTier())
            return false;
        m_Rewards.GiveFromStarsMachine(reward);
        OnStarsTierClaimed.Invoke();
        return true;
    }

    // Rewards

    public IReadOnlyList<SeasonStepDefinition> SeasonSteps => CurrentSeasonConfig!.SeasonStepDefinitions;
    /// <summary>
    /// Rewards that wait to be claimed stand for the end of the season here, as they do for the
    /// summary sequence.
    /// </summary>
    public RewardDefinition? PromotedReward => m_Rewards.GetPromotedReward(isSeasonOver: ExistNonClaimedReward);

    public RewardDefinition? GetReward(SeasonStepDefinition step, bool isPremium) => m_Rewards.GetReward(step, isPremium);

    public bool IsRewardClaimed(int tier, bool premium) => m_Data.IsRewardClaimed(tier, premium);

    public bool CanBeClaimed(int tier, bool isPremium) => m_Rewards.CanBeClaimed(tier, isPremium);

    public void ClaimReward(SeasonStepDefinition step, bool isPremium)
    {
        m_Rewards.ClaimReward(step, isPremium);
        // Goes out even when nothing could be claimed, so listeners should read the state again
        // and not count calls.
        OnRewardClaimed.Invoke();
    }

    public int GetPendingRewards() => m_Rewards.GetPendingRewards();

    public List<RewardDefinition> GetUnclaimedRewards() => m_Rewards.GetUnclaimedRewards();

    public List<RewardDefinition> GetReachedPremiumRewards() => m_Rewards.GetReachedPremiumRewards();

    public void ClaimUnClaimedRewards()
    {
        // A second call would end the next season too.
        if (!ExistNonClaimedReward)
            return;
        // Paying and the finish report both read the season's record, so they come before
        // ClaimEvent closes the season.
        m_Rewards.ClaimPendingRewards();
        tracker.TrackEventFinish();
        ClaimEvent();
    }

    // The pass

    public bool HasPremium => m_Data.HasPremium;

    /// <summary>
    /// Days is the whole-day part of the time left: 2 days and 23 hours count as 2, so a setting of
    /// 2 opens the promo almost three days before the end.
    /// </summary>
    public bool NeedsToShowEndPromo =>
        IsPlayerOnEvent
        && !HasPremium
        && CurrentRewardTier >= settings.MinReachedTierToShowEndPromo
        && RemainingTime.Days <= settings.RemainingDaysToShowEndPromo;

    public ProductConfig GetPassProduct() => settings.GetProduct(m_ProductDiscount);

    public void SetDiscountLevel(EDiscountLevel discountLevel) => m_ProductDiscount = discountLevel;

    public void UnlockPremiumSeason(EGameLocation location, IReadOnlyDictionary<string, object>? extraParams = null) =>
        m_Rewards.UnlockPremiumSeason(location, extraParams);

    // Missions

    public int BonusIteration => m_Data.MissionsBonusIteration;

    public SeasonMissions GetMissions(SeasonMissionsContainerType containerType) => m_Missions!.GetMissions(containerType);

    public void SkipMission(SeasonMissionsContainerType containerType, MissionBase mission) => m_Missions!.SkipMission(containerType, mission);

    public void ClaimMission(MissionBase mission, int rewardMultiplier, SeasonMissionsContainerType missionsType)
    {
        if (m_Missions!.ClaimMission(mission, rewardMultiplier, missionsType))
            OnMissionClaimed.Invoke();
    }

    public void RequestBonusMissions(SeasonMissionsContainerType type) => m_Missions!.RequestBonusMissions(type);

    // What the player has seen

    public bool ShouldShowInfoPopup => IsPlayerOnEvent && Prefs.Int(SeasonShownKey, 1) == 0;

    /// <summary>
    /// Holds until JoinEvent writes 0 for a newly joined season. A player without the key counts as
    /// having seen it.
    /// </summary>
    public void SeasonShown() => Prefs.Set(SeasonShownKey, 1);

    public void TrackImpression() => tracker.TrackEventImpression();

    public void TrackAnticipationScreen() => tracker.TrackAnticipationScreen((long)AnticipationTime.TotalSeconds);

    // The calendar

    public override void Dispose()
    {
        // Saved before the missions manager goes, or progress since the last tick would be lost.
        m_Missions?.SaveProgress();
        m_Missions?.Dispose();
        base.Dispose();
    }

    internal void CHEAT_FinishSeason()
    {
        m_Data.EventDurationInHours = 0;
        FinishEvent();
    }

    internal void CHEAT_RemoveSeasonPass() => m_Rewards.RemovePremiumSeason();

    protected override void InitializeNewEventData(bool eventNotShown, bool isAnticipationTime)
    {
        // The choice is made once for each start. m_ChosenFor begins with the saved start, so a
        // restart in mid-season keeps the variant even if the remote config has changed, unless
        // eventNotShown asks for a new choice.
        if (!eventNotShown && m_Data.StartingTime == m_ChosenFor)
            return;
        m_ChosenFor = m_Data.StartingTime;
        // The first enabled variant for the month of the start wins; without one it is 0.
        m_Data.VariantId = remote.All<SeasonVariantConfig>().FirstOrDefault(x => x.IsEnabled && x.SeasonMonth == m_ChosenFor.Month)?.SeasonVariantId
            ?? 0;
        m_Data.BlacklistedCards = [.. remote.Get<CardBlackListConfig>().BlacklistedCards ?? []];
        // Has to come last: for a season that was left before, it puts that season's own variant
        // and blacklist over those just chosen.
        m_Data.TakeUp();
    }

    protected override void InitializeEventDataInternal()
    {
        var season = settings.GetSeasonForDate(m_Data.StartingTime, m_Data.VariantId, remote.Get<SeasonRemoteConfig>());
        CurrentSeasonConfig = season;
        m_Tiers = instantiator.New<SeasonTiersManager>(season);
        m_Rewards = instantiator.New<SeasonRewardsManager>(season.RewardListConfig);
        // The old manager is disposed before the new one takes its place; on the first run there
        // is none.
        m_Missions?.Dispose();
        m_Missions = instantiator.New<SeasonMissionsManager>(season.SeasonConfigMissions);
        // Passes the new manager's signals on through this class's own, so that listeners outside
        // need not subscribe again for each season.
        m_Missions.OnMissionsRotated.Listen(lifetime, OnMissionsRotated.Invoke);
        m_Missions.OnMissionCompleted.Listen(lifetime, OnMissionCompleted.Invoke);
        // A player who has yet to join gets his missions in JoinEvent instead.
        if (IsPlayerOnEvent || ExistNonClaimedReward)
            m_Missions.LoadMissions();
        levels.SetRandomExtraChunks(season.ChunksPool);
    }

    protected override void JoinEvent()
    {
        // While the prelude is enabled, the season is not joined at all: no missions are made,
        // nothing is tracked, and the base class isn't called.
        if (prelude.IsFeatureEnabled)
            return;
        // Saved missions at this point mean that the season was taken up again. Creating new ones
        // would throw away their progress, show the popup again and track a second start.
        if (m_Data.DailyMissions.Missions.Count > 0)
            // He was in it before.
            m_Missions!.LoadMissions();
        else
        {
            Prefs.Set(SeasonShownKey, 0);
            m_Missions!.CreateMissions();
            tracker.TrackEventStart();
        }
        base.JoinEvent();
    }

    protected override void TickPlayerInEvent()
    {
        // Rotates first, so that the save already holds the new missions.
        m_Missions!.RotateMissionsIfNeeded();
        m_Missions.SaveProgress();
    }

    protected override void ResetEvent()
    {
        // The order matters. PutBy comes first, so that the copy still has the pass.
        // RemovePremiumSeason needs the flag too, to track the loss, and would find it cleared
        // after Reset.
        m_Data.PutBy();
        m_Rewards.RemovePremiumSeason();
        m_Data.Reset();
        base.ResetEvent();
    }
}
