namespace Tumbrix.Progression;

/// <summary>What a designer says about a mission, in the list of the feature that hands it out.</summary>
public sealed class MissionSetting
{
    /// <summary>Records name it by this; no other mission of its list has the same.</summary>
    public int Id = -1;

    public TaskSetting TaskSetting = new();
    public MissionVisualSettings VisualSettings = new();
    public RewardDefinition Reward = new();

    /// <summary>The player may leave it out.</summary>
    public bool Optional;

    /// <summary>Tells the faults of a list of missions to the asset that holds it.</summary>
    public static IEnumerable<string> Validate(IEnumerable<MissionSetting> missions)
    {
        var ids = new HashSet<int>();
        foreach (var mission in missions)
        {
            if (mission.Id < 0 || !ids.Add(mission.Id))
                yield return $"mission {mission.Id} needs an Id of its own";
            if (mission.VisualSettings is not { MissionIcon: not null, MissionLocalizationKey.Length: > 0 })
                yield return $"mission {mission.Id} needs an icon and a text";
            foreach (string problem in mission.Reward.Validate().Concat(mission.TaskSetting.Validate()))
                yield return $"mission {mission.Id}: {problem}";
        }
    }
}

public sealed class MissionVisualSettings
{
    public Sprite? MissionIcon;

    /// <summary>Both texts get the task's amount as {0}, then its card and its conditions.</summary>
    public string MissionLocalizationKey = "";

    /// <summary>A hint takes the place of the progress bar.</summary>
    public string MissionHintLocalizationKey = "";
}
