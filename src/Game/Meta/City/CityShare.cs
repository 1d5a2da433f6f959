using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>A prepared player who has moved to the city and knows it.</summary>
public sealed class CityShare : PlayerShare
{
    public Dictionary<EBuildingId, int> Levels = [];

    /// <summary>Those whose production waits to be claimed, and those that have the experience for their next level.</summary>
    public List<EBuildingId> JobsDone = [],
        Experienced = [];
    public int Bricks;
    public int MissionsDone;

    [Inject]
    private CityData m_Data = null!;

    [Inject]
    private CitySettings m_Settings = null!;

    public override ShareStage Stage => ShareStage.Base;

    public override Task Give()
    {
        Fill(m_Data, m_Settings);
        return Task.CompletedTask;
    }

    public void Fill(CityData data, CitySettings settings)
    {
        data.TransitionData.CompleteTransition();
        data.OnboardingData.InOnboarding = false;
        data.Resources = Bricks;
        data.MissionsData.MissionIndex = MissionsDone;
        foreach (var config in settings.BuildingConfigs)
        {
            var building = data.GetBuilding(config.Id);
            building.Level = Levels.GetValueOrDefault(config.Id, 1);
            building.VisualLevel = config.GetVisualLevelFromLevel(building.Level);
            building.Xp = Experienced.Contains(config.Id) ? config.ExpForLevel(building.Level) : 0;
            building.JobData.State = JobsDone.Contains(config.Id) ? JobState.Completed : JobState.Idle;
        }
        data.Save();
    }
}
