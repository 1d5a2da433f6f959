/*
 * Runs the missions of one season over a container for each type. CreateMissions or LoadMissions
 * starts it, once, since both attach the listeners. From then on RotateMissionsIfNeeded replaces
 * sets whose time is over, and players skip, claim or ask for bonus sets. Those changes are saved
 * at once, while mere progress only sets a flag that SaveProgress turns into a save.
 */
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>Draws one season's missions, replaces them when their time is over, and keeps them in its record.</summary>
public sealed class SeasonMissionsManager(
    SeasonConfigMissions pools,
    SeasonsData data,
    MissionFactory missionFactory,
    IDateTimeProvider clock,
    RewardsManager rewards,
    Lifetime lifetime
) : IDisposable
{
    /// <summary>Each bonus draw of a day asks for so much more than the first one.</summary>
    private const float BonusDifficulty = 0.2f;

    /// <summary>
    /// From this multiplier on, a claim is reported under the mission_rv location.
    /// </summary>
    private const int VideoMultiplier = 2;

    /// <summary>
    /// GetMissions uses the enum value as the index, so the values must run from zero without gaps.
    /// </summary>
    private readonly SeasonMissions[] m_Containers = [.. Enum.GetValues<SeasonMissionsContainerType>().Select(type => new SeasonMissions(type))];
    private bool m_HasUnsavedProgress;

    public Signal OnMissionsRotated { get; } = new();
    public Signal OnMissionCompleted { get; } = new();

    /// <summary>
    /// 1 before any bonus draw; after three it is 1 + 0.2 * 3 = 1.6.
    /// </summary>
    private float BonusModifier => 1 + BonusDifficulty * data.MissionsBonusIteration;

    public SeasonMissions GetMissions(SeasonMissionsContainerType containerType) =>
        Enum.IsDefined(containerType) ? m_Containers[(int)containerType] : throw new ArgumentOutOfRangeException(nameof(containerType));

    /// <summary>When the player joins.</summary>
    public void CreateMissions()
    {
        foreach (var container in m_Containers)
        {
            Listen(container);
            Create(container);
        }
        SaveMissions();
    }

    /// <summary>When he has joined earlier.</summary>
    public void LoadMissions()
    {
        bool hasDrawn = false;
        foreach (var container in m_Containers)
        {
            Listen(container);
            // Load has to run for each container, and |= calls it even when an earlier one has
            // already drawn.
            hasDrawn |= Load(container);
        }
        if (hasDrawn)
            SaveMissions();
    }

    public void RotateMissionsIfNeeded()
    {
        foreach (var container in m_Containers)
        {
            if (!container.ShouldMissionsRotate)
                continue;
            var pool = PoolOf(container);
            // This may pull a refresh time that is too far ahead closer, so it comes before the
            // comparison.
            CheckRefresh(container, pool);
            if (container.RefreshTime > clock.Now)
                continue;
            // A new day starts the bonus count again, so its first bonus draw is back at 1.2.
            if (container.Type == SeasonMissionsContainerType.Daily)
                data.MissionsBonusIteration = 0;
            container.RotateMissions(NextRefresh(container.RefreshTime, pool), Draw(pool));
            SaveMissions();
        }
    }

    public void SkipMission(SeasonMissionsContainerType containerType, MissionBase mission)
    {
        var container = GetMissions(containerType);
        if (!container.Missions.Contains(mission) || !mission.CanBeSkipped || mission.IsComplete)
            return;
        var pool = PoolOf(container);
        // The replacement can be skipped too. A mission that is foreign to the container, complete
        // or not skippable was turned away above without a word.
        container.ReplaceMission(mission, Priced(missionFactory.GetSingleMission(container.Missions, pool.Missions, canSkipMission: true), pool));
        SaveMissions();
    }

    /// <summary>False when there was nothing to claim.</summary>
    public bool ClaimMission(MissionBase mission, int rewardMultiplier, SeasonMissionsContainerType missionType)
    {
        if (!mission.IsClaimable)
            return false;
        mission.Claim();
        data.CountClaimedMission(missionType);
        // Claiming moves the mission to the last rank. The claim is also saved before the reward
        // goes out, so it stays on record if giving the reward fails.
        GetMissions(missionType).Reorder();
        SaveMissions();
        var location = rewardMultiplier < VideoMultiplier ? EGameLocation.mission : EGameLocation.mission_rv;
        rewards.GiveReward(mission.Reward, rewardMultiplier * mission.Reward.Amount, location);
        return true;
    }

    public void RequestBonusMissions(SeasonMissionsContainerType type)
    {
        var container = GetMissions(type);
        // Raised before the draw, so the first bonus set already asks for 1.2 times as much. The
        // refresh time stays, and no rotation is announced. The count is shared by all types.
        data.MissionsBonusIteration++;
        container.SetMissions(container.RefreshTime, Draw(PoolOf(container), BonusModifier));
        SaveMissions();
    }

    /// <summary>Once a frame, however many steps the missions have made in it.</summary>
    public void SaveProgress()
    {
        if (m_HasUnsavedProgress)
            SaveMissions();
    }

    public void Dispose()
    {
        foreach (var container in m_Containers)
            container.Dispose();
    }

    /// <summary>
    /// The pool sets the amount and the mission keeps its reward type. Loaded missions pass through
    /// here too, so they pay what the pool says now.
    /// </summary>
    private static MissionBase Priced(MissionBase mission, SeasonsConfigMissionsContainer pool)
    {
        mission.OverrideRewardDefinition(new(mission.Reward.RewardTypeDef, pool.RewardAmount));
        return mission;
    }

    private SeasonsConfigMissionsContainer PoolOf(SeasonMissions container) => pools.GetConfigForType(container.Type);

    private List<MissionBase> Draw(SeasonsConfigMissionsContainer pool, float difficulty = 1) =>
        missionFactory
            .CreateMissions(pool.ShownCount, pool.Missions, pool.CanMissionBeSkipped, difficulty)
            .ConvertAll(mission => Priced(mission, pool));

    private void Listen(SeasonMissions container)
    {
        container.OnMissionProgressed.Listen(lifetime, () => m_HasUnsavedProgress = true);
        container.OnMissionsRotated.Listen(lifetime, OnMissionsRotated.Invoke);
        container.OnMissionCompleted.Listen(lifetime, type =>
        {
            data.CountCompletedMission(type);
            OnMissionCompleted.Invoke();
        });
    }

    private void Create(SeasonMissions container)
    {
        var pool = PoolOf(container);
        container.ShouldMissionsRotate = pool.ShouldMissionsRotate;
        container.SetMissions(GetMissionsFirstRefresh(pool), Draw(pool));
    }

    /// <summary>True when the saved missions no longer fit their pool, and others had to be drawn.</summary>
    private bool Load(SeasonMissions container)
    {
        var pool = PoolOf(container);
        var saved = data.MissionsOf(container.Type);
        // A saved mission that the factory can't recreate comes back as null and is dropped by
        // OfType, so only usable ones count as kept.
        var missions = saved.Missions.Select(x => missionFactory.RecreateMissionFromStruct(x, pool.Missions)).OfType<MissionBase>().ToList();
        int kept = missions.Count;
        while (missions.Count < pool.ShownCount)
            missions.Add(missionFactory.GetSingleMission(missions, pool.Missions, pool.CanMissionBeSkipped));
        container.ShouldMissionsRotate = saved.ShouldMissionsRotate;
        // Even a set that is too large is handed over first; the container then owns it and
        // disposes it when the next set replaces it.
        container.SetMissions(saved.RefreshTime, missions.Select(mission => Priced(mission, pool)));

        // With 3 shown, 2 kept missions get one more. With 5 kept, a daily set is drawn again as a
        // bonus set with its refresh time unchanged, and another type starts afresh with a new
        // time.
        if (kept > pool.ShownCount && container.Type == SeasonMissionsContainerType.Daily)
        {
            data.MissionsBonusIteration++;
            container.SetMissions(saved.RefreshTime, Draw(pool, BonusModifier));
        }
        else if (kept > pool.ShownCount)
            Create(container);
        return kept != pool.ShownCount;
    }

    private DateTime GetMissionsFirstRefresh(SeasonsConfigMissionsContainer pool)
    {
        var start = data.StartingTime;
        if (!pool.ShouldMissionsRotate)
            return start;
        // For a start 2.5 days ahead this gives 3, so a daily pool counts from half a day ago and
        // first refreshes half a day from now. With extra time it counts from the start itself,
        // 3.5 days from now.
        double earlyDays = pool.ExtraTimeToCompleteInEarlyAccess ? 0 : Math.Max(0, Math.Ceiling((start - clock.Now).TotalDays));
        return NextRefresh(start.AddDays(-earlyDays), pool);
    }

    /// <summary>Missions that were drawn on a clock that was days ahead would stay until it is that late. By a day, travel sets it back.</summary>
    private void CheckRefresh(SeasonMissions container, SeasonsConfigMissionsContainer pool)
    {
        var begin = data.StartingTime > clock.Now ? data.StartingTime : clock.Now;
        // A daily pool may be up to two days ahead of now, or of the start if that is later.
        // Anything beyond is counted again from the start of the season.
        if (container.RefreshTime <= begin.AddDays(pool.RotationInDays + 1))
            return;
        container.RefreshTime = NextRefresh(data.StartingTime, pool);
        SaveMissions();
    }

    /// <summary>Rotations that were missed are left out.</summary>
    private DateTime NextRefresh(DateTime last, SeasonsConfigMissionsContainer pool)
    {
        // Moves at least once and by whole rotations, so the time of day stays: from Monday
        // midnight, a daily pool on Thursday noon gets Friday midnight. The rotation must be above
        // zero for the loop to end.
        do last = last.AddDays(pool.RotationInDays);
        while (last <= clock.Now);
        return last;
    }

    private void SaveMissions()
    {
        // All containers are written, so progress that was waiting is saved along with any other
        // change.
        m_HasUnsavedProgress = false;
        foreach (var container in m_Containers)
            data.MissionsOf(container.Type).Override(container);
        data.Save();
    }
}
