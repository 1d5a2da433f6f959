using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>Makes missions: as a list says, by lot, or as they were saved.</summary>
public sealed class MissionFactory(TaskFactory tasks)
{
    public MissionBase CreateMission(MissionSetting setting, bool canSkipMission, float difficultyModifier = 1) =>
        new(setting, tasks.CreateTask(setting.TaskSetting, difficultyModifier), canSkipMission, wasClaimed: false);

    public List<MissionBase> CreateOrderedMissions(IEnumerable<MissionSetting> settings, bool canSkipMission, float difficultyModifier = 1) =>
        [.. settings.Select(setting => CreateMission(setting, canSkipMission, difficultyModifier))];

    /// <summary>Each of another setting; none at all when there are too few. What can't be done any more comes only when the rest is too little.</summary>
    public List<MissionBase> CreateMissions(
        int missionsCount,
        IReadOnlyList<MissionSetting> settings,
        bool canSkipMission,
        float difficultyModifier = 1
    )
    {
        if (WithinReach(settings) is var open && missionsCount <= open.Count)
            settings = open;
        if (missionsCount <= settings.Count)
            return CreateOrderedMissions(settings.GetDistinctRandomValues(missionsCount), canSkipMission, difficultyModifier);
        Log.Error($" {missionsCount} is higher than Available missions count {settings.Count}");
        return [];
    }

    public MissionBase GetRandomMission(IReadOnlyList<MissionSetting> settings, bool canSkipMission) =>
        CreateMission(Rng.Pick(settings), canSkipMission);

    /// <summary>Unlike all of the excluded ones, as long as there is such a setting.</summary>
    public MissionBase GetSingleMission(IReadOnlyList<MissionBase> excludedMissions, IReadOnlyList<MissionSetting> settings, bool canSkipMission)
    {
        var allowed = settings.Where(setting => excludedMissions.All(mission => mission.SettingsId != setting.Id)).ToList();
        if (WithinReach(allowed) is { Count: > 0 } open)
            allowed = open;
        return GetRandomMission(allowed.Count > 0 ? allowed : settings, canSkipMission);
    }

    /// <summary>None when its setting no longer exists.</summary>
    public MissionBase? RecreateMissionFromStruct(SerializableMission saved, IEnumerable<MissionSetting> settings) =>
        GetMissionSettings(saved.SettingsId, settings) is { } setting ? RecreateMission(setting, saved) : null;

    public MissionBase RecreateMission(MissionSetting setting, SerializableMission saved) =>
        new(setting, saved.Task is { } task ? tasks.CreateTask(task) : tasks.CreateTask(setting.TaskSetting), saved.CanBeSkipped, saved.IsClaimed);

    public static MissionSetting? GetMissionSettings(int settingsId, IEnumerable<MissionSetting> settings)
    {
        var setting = settings.FirstOrDefault(x => x.Id == settingsId);
        if (setting is null)
            Log.Error($"Not found MissionSetting with id {settingsId}");
        return setting;
    }

    private List<MissionSetting> WithinReach(IEnumerable<MissionSetting> settings) =>
        [.. settings.Where(setting => tasks.IsWithinReach(setting.TaskSetting))];
}
