using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>The city's progress in the words of dioramas, so that whatever opens or grows with the base need not know its form.</summary>
public class CityProgressController(CityData data, CitySettings settings, IDioramaConfigProvider dioramas) : IMetaProgressController
{
    private const int SegmentsPerTownHallLevel = 5;

    public bool HasStarted => data.OnboardingData.HasAdvanced;

    public bool IsTransitionCompleted => data.TransitionData.TransitionCompleted;

    public int ProgressIndex => GetProgressIndex(TownHallLevel);

    public int ProgressSegmentIndex => Math.Max((int)Segments - 1, 0);

    public int TotalSegmentIndex => (GetProgressIndex(TownHallLevel + 1) + 1) * SegmentsPerTownHallLevel - 1;

    public int ProgressSegmentSpentResources =>
        dioramas.GetDioramaConfiguration(ProgressIndex) is var diorama && ProgressSegmentIndex < diorama.SegmentsCount
            ? (int)(diorama.GetSegmentResources(ProgressSegmentIndex) * (Segments % 1))
            : 0;

    public bool IsDamaged => false;

    public string DioramaTrackingType => "City";

    private CityProgressionToDioramaConverterConfig Converter => settings.ProgressionToDioramaConverterConfig;

    /// <summary>Only looked for: who never had a city gets no building by being asked about it.</summary>
    private BuildingData? TownHall => data.FindBuilding(EBuildingId.TownHall);

    private int TownHallLevel => TownHall?.Level ?? 1;

    /// <summary>How many fifths of its level the town hall has in experience.</summary>
    private float Segments =>
        TownHall is { } hall && settings.GetTownHallConfig().ExpForLevel(hall.Level) is > 0 and < int.MaxValue and var need
            ? hall.Xp / (float)need * SegmentsPerTownHallLevel
            : 0;

    public bool IsChampionsLeagueLocked(int minDioramaIndex, int minDioramaSegmentIndex) =>
        TownHall is { Level: <= 1, ConstructionState: not BuildingConstructionState.Built };

    public int GetProgressIndexByDioramaIndex(int dioramaIndex) => Converter.ConvertFromDioramaLevelToCityLevel(dioramaIndex + 1) - 1;

    private int GetProgressIndex(int cityLevel)
    {
        if (!data.OnboardingData.InOnboarding)
            return Converter.ConvertFromCityLevelToDioramaLevel(cityLevel) - 1;
        int built = data.Buildings.Count(building => building.ConstructionState == BuildingConstructionState.Built);
        return HasStarted ? built * Converter.OnboardingConversionLevels / Math.Max(data.Buildings.Count, 1) : 0;
    }
}
