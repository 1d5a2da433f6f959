using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>A fixed chain of missions, a few at a time. They go on counting while the player is in a level.</summary>
public sealed class CityMissionsController(
    CityMissionsConfig config,
    CityData cityData,
    MissionFactory factory,
    RewardsManager rewards,
    CityTracking tracking
) : IDisposable
{
    private readonly List<MissionBase> m_ActiveMissions = [];

    /// <summary>One is completed, or others have taken the place of claimed ones.</summary>
    public Signal OnChanged { get; } = new();

    public IReadOnlyList<MissionBase> ActiveMissions => m_ActiveMissions;

    private CityMissionData Data => cityData.MissionsData;

    /// <summary>Those that were claimed just before the game was closed make room now; so do those whose setting is gone.</summary>
    public void LoadMissions()
    {
        Dispose();
        foreach (var saved in Data.Missions.ToArray())
        {
            if (saved.IsClaimed || config.MissionSettings.Find(setting => setting.Id == saved.SettingsId) is not { } setting)
                continue;
            MigrateBuildingLevelUpMission(saved.Task, setting);
            Add(factory.RecreateMission(setting, saved));
        }
        if (m_ActiveMissions.Count < config.ActiveMissions)
            UpdateMissions();
    }

    /// <summary>Reward and claim are saved together.</summary>
    public void Claim(MissionBase mission)
    {
        if (!mission.IsComplete || mission.IsClaimed)
            return;
        mission.Claim();
        SaveMissions();
        rewards.GiveReward(mission.Reward, EGameLocation.base_mission_claim, $"{mission.SettingsId}");
        tracking.TrackOnboardingMissionClaim(mission.SettingsId);
        if (Data.MissionIndex >= config.MissionSettings.Count && m_ActiveMissions.TrueForAll(active => active.IsClaimed))
            tracking.TrackOnboardingMissionsFinished();
    }

    /// <summary>Drops the claimed ones, and answers those that come in their place.</summary>
    public List<MissionBase> UpdateMissions()
    {
        foreach (var claimed in m_ActiveMissions.FindAll(mission => mission.IsClaimed))
        {
            claimed.Dispose();
            m_ActiveMissions.Remove(claimed);
        }
        var next = config.MissionSettings.Skip(Data.MissionIndex).Take(config.ActiveMissions - m_ActiveMissions.Count);
        var missions = factory.CreateOrderedMissions(next, canSkipMission: false);
        missions.ForEach(Add);
        Data.MissionIndex += missions.Count;
        if (missions.Count > 0 || Data.Missions.Count != m_ActiveMissions.Count)
            SaveMissions();
        OnChanged.Invoke();
        return missions;
    }

    public void ResetMissions()
    {
        Dispose();
        Data.MissionIndex = 0;
        UpdateMissions();
    }

    public void Dispose()
    {
        m_ActiveMissions.ForEach(mission => mission.Dispose());
        m_ActiveMissions.Clear();
    }

    private void Add(MissionBase mission)
    {
        m_ActiveMissions.Add(mission);
        mission.OnMissionProgressed += SaveMissions;
        mission.OnMissionCompleted += () =>
        {
            SaveMissions();
            OnChanged.Invoke();
        };
    }

    private void SaveMissions()
    {
        Data.Missions = m_ActiveMissions.ConvertAll(mission => mission.ToSerializable());
        cityData.Save();
    }

    /// <summary>Older records name the building of such a mission in a condition.</summary>
    private void MigrateBuildingLevelUpMission(SerializableTask? task, MissionSetting setting)
    {
        if (task is not { CounterType: CounterType.UpgradeBuilding, Conditions.Count: > 0 })
            return;
        task.Conditions = [];
        task.TargetBuildingId = setting.TaskSetting.TargetBuildingId;
        task.TargetAmount = setting.TaskSetting.CalculateTargetAmount(1);
        task.CurrentAmount = cityData.GetBuilding(task.TargetBuildingId).Level;
    }
}
