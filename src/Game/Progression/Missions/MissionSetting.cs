namespace Tumbrix.Progression;

/// <summary>What a designer says about a mission. Its id is its own within the list that holds it.</summary>
public sealed class MissionSetting : UniqueConfig
{
    public TaskSetting TaskSetting = new();
    public MissionVisualSettings VisualSettings = new();
    public RewardDefinition Reward = new();

    /// <summary>The player may leave it out.</summary>
    public bool Optional;

    public override IEnumerable<string> Validate()
    {
        foreach (string problem in base.Validate().Concat(Reward.Validate()))
            yield return problem;
        if (VisualSettings.MissionLocalizationKey.Length == 0)
            yield return $"mission {Id} has no text";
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
