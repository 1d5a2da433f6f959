using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>One building of the city as it was designed: its looks, and the jobs of each level.</summary>
public class BuildingConfig : Asset
{
    public EBuildingId Id;
    public string NameKey = "",
        DescKey = "";
    public int MaxLevel;

    /// <summary>The level of the town hall from which the building has jobs.</summary>
    public int MinBaseLevelToUnlockJobs;
    public int BricksToBuild = 100;
    public RewardDefinition BuiltStarsRewardDefinition = new();
    public List<BuildingSkillConfig> SkillConfigs = [];
    public BuildingsLevelConfigLoader Loader = null!;

    /// <summary>The stages of its model, by rising level.</summary>
    public List<BuildingLevelConfig> BuildingLevelConfigs = [];

    /// <summary>Where it stands in the city, and by how many degrees it looks past the camera.</summary>
    public Vector3 Place;
    public float Turn;

    /// <summary>The box that a finger can hit.</summary>
    public Vector3 Size = new(4.2f, 4, 3.4f);

    /// <summary>Where its bubble points, counted from its place, and how much higher that is with each further stage.</summary>
    public Vector3 BubblePlace = new(0, 3.4f, 0);
    public float BubbleRise = 0.6f;

    /// <summary>Where its bubble hangs while the city is seen from afar.</summary>
    public Vector3 LowBubblePlace = new(0, 0, -1.3f);

    private List<JobConfig> m_JobConfigs = [],
        m_UpgradeJobs = [];

    public string BuildingName => Localization.GetTranslation(NameKey);

    public Sprite? Icon => GetPictureForLevel(1);

    public void LoadConfig(int configIndex) => Loader.LoadDefinitions(this, configIndex);

    public void Init(List<JobConfig> jobConfigs, List<JobConfig> upgradeJobs)
    {
        m_JobConfigs = jobConfigs;
        m_UpgradeJobs = upgradeJobs;
    }

    public bool IsMaxLevel(int level) => level >= MaxLevel;

    public bool AreJobsLockedByBaseLevel(int baseLevel) => baseLevel < MinBaseLevelToUnlockJobs;

    public JobConfig? GetJobConfigForLevel(int level) => m_JobConfigs.ElementAtOrDefault(level - 1);

    /// <summary>At the last level there is nothing left to learn.</summary>
    public bool Counts(JobRewardDefinition reward, int level) => reward.Type != JobRewardDefinition.EType.Xp || !IsMaxLevel(level);

    public JobConfig? GetUpgradeJobConfigForLevel(int level) => IsMaxLevel(level) ? null : m_UpgradeJobs.ElementAtOrDefault(level - 1);

    /// <summary>What it takes to leave that level; out of reach where there is no way on.</summary>
    public int ExpForLevel(int level) => level <= 0 ? 0 : GetUpgradeJobConfigForLevel(level)?.CostOf(JobCostDefinition.EType.Xp) ?? int.MaxValue;

    /// <summary>Which of its models the building wears at a level, counted from 1.</summary>
    public int GetVisualLevelFromLevel(int level) => Math.Max(1, BuildingLevelConfigs.Count(stage => stage.Level <= level));

    public string GetModelForVisualLevel(int visualLevel) => BuildingLevelConfigs[Math.Clamp(visualLevel, 1, BuildingLevelConfigs.Count) - 1].Model;

    public Sprite? GetPictureForLevel(int level) => BuildingLevelConfigs[GetVisualLevelFromLevel(level) - 1].Picture;

    public override IEnumerable<string> Validate()
    {
        foreach (string problem in BuiltStarsRewardDefinition.Validate())
            yield return problem;
        if (BuildingLevelConfigs.Count == 0 || BuildingLevelConfigs.Exists(stage => !Content.Exists($"models/{stage.Model}.toy")))
            yield return "a stage has no model";
        if (BricksToBuild <= 0)
            yield return "takes no bricks to build";
        foreach (string problem in Loader?.Validate(MaxLevel) ?? ["has no Loader"])
            yield return problem;
    }
}

/// <summary>The town hall, whose level also decides how much the pile holds.</summary>
public sealed class ResourcesBuildingConfig : BuildingConfig
{
    private List<int> m_ResourcesForLevel = [];

    public void Init(List<int> resourcesForLevel, List<JobConfig> upgradeJobs)
    {
        Init(jobConfigs: [], upgradeJobs);
        m_ResourcesForLevel = resourcesForLevel;
    }

    public int GetResourcesForLevel(int level) => m_ResourcesForLevel[Math.Clamp(level - 1, 0, m_ResourcesForLevel.Count - 1)];
}

public sealed class BuildingLevelConfig
{
    public int Level;
    public string Model = "";
    public Sprite? Picture;
}

public sealed class BuildingSkillConfig
{
    public string NameKey = "";
    public Sprite? Icon;
}
