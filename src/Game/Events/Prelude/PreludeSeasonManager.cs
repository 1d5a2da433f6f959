/*
 * Runs the missions of one chapter at a time, pays for them, and opens the next chapter until the
 * season is finished. Initialize comes first: it rebuilds the missions from the saved record or
 * makes them anew. Enter swaps the running chapter and wires its events to tracking, saving and
 * the public signals. A claim or a skip ends in ClaimMission, which calls FinishChapter once
 * nothing is left. The running chapter is in m_CurrentChapter and its record in data, so
 * SaveMissions has to follow a change to the missions.
 */
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>Leads a new player from chapter to chapter. Factory and tracking are made late, because what they listen to asks for the prelude.</summary>
public sealed class PreludeSeasonManager(
    PreludeSeasonData data,
    ConfigurationProvider<PreludeSeasonConfiguration> configurationProvider,
    PreludeSeasonSettings settings,
    Lazy<PreludeSeasonTracking> tracking,
    RewardsManager rewardsManager,
    Lazy<MissionFactory> missionFactory,
    ProgressionManager progressionManager
) : IPreludeSeasonManager, IInitialize, IDisposable
{
    /// <summary>
    /// An empty chapter stands here until Initialize, so that Enter and Dispose need no null check.
    /// </summary>
    private PreludeSeasonChapter m_CurrentChapter = new(0, [], new());

    public Signal OnMissionCompleted { get; } = new();
    /// <summary>
    /// A skip does not raise it. When the claim was the last of its chapter, the next chapter is
    /// already in place.
    /// </summary>
    public Signal OnMissionClaimed { get; } = new();
    /// <summary>
    /// Carries the index, counted from 0, and is raised before the chapter's reward is given and
    /// the next chapter is entered.
    /// </summary>
    public Signal<int> OnChapterFinished { get; } = new();
    public Signal OnPreludeSeasonPresented { get; } = new();
    public Signal OnPreludeSeasonFinished { get; } = new();

    public bool IsFeatureEnabled => !data.Finished;
    public bool Finished => data.Finished;
    /// <summary>
    /// Compares games played, not levels: a setting of 2 is met from a GameCount of 2.
    /// </summary>
    public bool CanPresentFeature => !data.Presented && progressionManager.GameCount >= settings.MinLevelToPresent;
    public bool HasFeatureBeenPresented => data.Presented;

    /// <summary>Read from the record, so that it holds before the missions are made. A newer game may have had more chapters.</summary>
    public int CurrentChapterIndex => Math.Clamp(data.CurrentChapter.ChapterIndex, 0, TotalChapterCount - 1);

    public int TotalChapterCount => settings.Chapters.Count;
    public int TotalChapterMissionCount => m_CurrentChapter.TotalChapterMissionCount;
    public int ClaimedChapterMissionCount => m_CurrentChapter.ClaimedChapterMissionCount;
    public int MaxConcurrentVisibleMissions => settings.ConcurrentVisibleMissions;
    public int OnlinePlayersCount => configurationProvider.Config.OnlinePlayerCount;
    /// <summary>
    /// Worked out anew at each read. With five missions, the first claimed and a limit of 3, it
    /// holds those at index 1, 2 and 3. A complete mission keeps its place until it is claimed.
    /// </summary>
    public IReadOnlyList<PreludeSeasonMission> VisibleMissions => [.. Missions.Where(x => !x.IsClaimed).Take(MaxConcurrentVisibleMissions)];
    public RewardDefinition ChapterReward => m_CurrentChapter.ChapterReward;
    public IReadOnlyList<RewardDefinition> ChapterRewards => settings.Chapters.ConvertAll(chapter => chapter.ChapterReward);
    /// <summary>
    /// Unlike WaitsFor, this still counts a complete mission until it is claimed.
    /// </summary>
    public bool AsksForShields => data.Presented && VisibleMissions.Any(x => x.BaseMission.CounterType == CounterType.CollectShields);

    public IReadOnlyList<(int Chapter, CardConfig Card)> CardsUnlockedPerChapterByPreludeSeason =>
        [
            .. from chapter in ChapterRewards.Index()
            let unlock = chapter.Item.RewardTypeDef as UnlockCardRewardType
            where unlock is not null
            select (chapter.Index, unlock.CardConfig),
        ];

    /// <summary>All of the current chapter.</summary>
    internal IReadOnlyList<PreludeSeasonMission> Missions => m_CurrentChapter.Missions;

    public void Initialize()
    {
        // Both branches below end in Enter, which saves this flag as well.
        data.Started = true;
        if (LoadMissions() is { Count: > 0 } saved)
            Enter(CurrentChapterIndex, saved);
        else
            CreateChapter(CurrentChapterIndex);
        // Two devices may each have claimed a part, and an update may have taken the last open mission away.
        if (m_CurrentChapter.IsCompletelyClaimed)
            FinishChapter();
    }

    public void Dispose() => m_CurrentChapter.Dispose();

    public void MarkFeatureAsPresented()
    {
        data.Presented = true;
        data.Save();
        OnPreludeSeasonPresented.Invoke();
        tracking.Value.TrackImpression();
        tracking.Value.TrackStart();
    }

    public void GiveRewardAndClaimMission(PreludeSeasonMission mission)
    {
        // A second tap on the same mission ends here, so that its reward is not paid twice.
        if (!IsOpen(mission) || !mission.IsComplete)
            return;
        rewardsManager.GiveReward(mission.BaseMission.Reward, EGameLocation.prelude_season);
        data.MissionsClaimed++;
        // Tracked before the claim, because ClaimMission may move CurrentChapterIndex on to the
        // next chapter. ClaimMission also saves the raised count.
        tracking.Value.TrackMissionClaimed(mission.Index, CurrentChapterIndex, mission.BaseMission.Reward);
        ClaimMission(mission.BaseMission);
        OnMissionClaimed.Invoke();
    }

    public void SkipMission(PreludeSeasonMission mission)
    {
        if (!IsOpen(mission) || !mission.IsOptional)
            return;
        data.MissionsSkipped++;
        tracking.Value.TrackMissionSkipped(mission.Index, CurrentChapterIndex);
        // A skipped mission is marked as claimed too, without its reward, so it counts towards the
        // end of the chapter.
        ClaimMission(mission.BaseMission);
    }

    public bool ShouldForceRewardDrop(RewardTypeDefinition reward)
    {
        switch (reward.RewardType)
        {
            case ERewardConfigType.Shields:
                return WaitsFor(CounterType.CollectShields);
            case ERewardConfigType.CardsPack:
                // One visible, incomplete mission of these three kinds is enough.
                return WaitsFor(CounterType.UpgradeConcreteCardToLevel) || WaitsFor(CounterType.UpgradeCard) || WaitsFor(CounterType.OpenBoosterPack);
            default:
                ZorvicLogger.LogError($"PreludeSeasonManager::ShouldForceRewardDrop - Not supported reward type {reward.RewardType}");
                return false;
        }
    }

    internal void CHEAT_ForceCompleteSeason() => FinishSeason();

    internal void CHEAT_BeginChapter(int chapterIndex) => CreateChapter(chapterIndex);

    /// <summary>
    /// Contains compares references here, so a mission object kept from an earlier chapter is
    /// refused.
    /// </summary>
    private bool IsOpen(PreludeSeasonMission mission) => !Finished && !mission.IsClaimed && Missions.Contains(mission);

    private bool WaitsFor(CounterType counter) => !Finished && VisibleMissions.Any(x => !x.IsComplete && x.BaseMission.CounterType == counter);

    /// <summary>Without those whose setting is gone.</summary>
    private List<MissionBase> LoadMissions()
    {
        // With five chapters and a saved index of 7, CurrentChapterIndex is 4. The saved missions
        // belong to another chapter then, and the empty list makes Initialize create chapter 4
        // anew.
        if (data.CurrentChapter.ChapterIndex != CurrentChapterIndex)
            return [];
        var known = settings.Chapters[CurrentChapterIndex].Missions;
        // OfType drops the nulls among the recreated missions.
        return [.. data.CurrentChapter.Missions.Select(saved => missionFactory.Value.RecreateMissionFromStruct(saved, known)).OfType<MissionBase>()];
    }

    private void CreateChapter(int chapterIndex) =>
        Enter(chapterIndex, missionFactory.Value.CreateOrderedMissions(settings.Chapters[chapterIndex].Missions, canSkipMission: false));

    private void Enter(int chapterIndex, List<MissionBase> missions)
    {
        m_CurrentChapter.Dispose();
        m_CurrentChapter = new(chapterIndex, missions, settings.Chapters[chapterIndex].ChapterReward);
        m_CurrentChapter.OnMissionCompleted += OnMissionCompletedTrigger;
        m_CurrentChapter.OnMissionProgressed += SaveMissions;
        // CurrentChapterIndex reads the record, so it can follow the new chapter only from this
        // save on.
        SaveMissions();
    }

    private void OnMissionCompletedTrigger(int missionIndex)
    {
        tracking.Value.TrackMissionComplete(missionIndex, CurrentChapterIndex);
        SaveMissions();
        OnMissionCompleted.Invoke();
    }

    private void ClaimMission(MissionBase baseMission)
    {
        baseMission.Claim();
        SaveMissions();
        if (m_CurrentChapter.IsCompletelyClaimed)
            FinishChapter();
    }

    private void FinishChapter()
    {
        // Kept in a local, because CreateChapter changes the record it is read from.
        int index = CurrentChapterIndex;
        tracking.Value.TrackChapterComplete(index);
        OnChapterFinished.Invoke(index);
        // Has to come before CreateChapter, since ChapterReward belongs to the running chapter.
        rewardsManager.GiveReward(ChapterReward, EGameLocation.prelude_season);
        // With five chapters, index 3 leads on to chapter 4, while index 4 ends the season.
        if (index + 1 < TotalChapterCount)
        {
            CreateChapter(index + 1);
            return;
        }
        tracking.Value.TrackFinish(data.MissionsClaimed, data.MissionsSkipped);
        FinishSeason();
    }

    /// <summary>
    /// Gives no reward and tracks nothing; FinishChapter has done both before it calls this.
    /// Finished is saved before the signal, so listeners find it set.
    /// </summary>
    private void FinishSeason()
    {
        m_CurrentChapter.Dispose();
        data.Finished = true;
        data.Save();
        OnPreludeSeasonFinished.Invoke();
    }

    private void SaveMissions()
    {
        data.CurrentChapter.Override(m_CurrentChapter);
        data.Save();
    }
}
