using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>What a designer says about the city.</summary>
public sealed class CitySettings : Asset
{
    public List<BuildingConfig> BuildingConfigs = [];

    /// <summary>What each league adds to the pile, on top of the leagues below it.</summary>
    public List<int> BricksCapacityByLeagueTier = [];

    /// <summary>The league's progress is shown again after so many seconds, or so many stars.</summary>
    public int ChampionsLeagueTriggerCooldown = 360,
        ChampionsLeagueTriggerMinStars = 100;
    public CityProgressionToDioramaConverterConfig ProgressionToDioramaConverterConfig = new();
    public SpendingPace ConstructionSequenceConfig = new();

    public BuildingConfig GetBuildingConfig(EBuildingId id) => BuildingConfigs.First(config => config.Id == id);

    public ResourcesBuildingConfig GetTownHallConfig() => (ResourcesBuildingConfig)GetBuildingConfig(EBuildingId.TownHall);

    /// <summary>Beyond the list every league adds its last entry once more.</summary>
    public int GetBricksCapacityByLeagueTier(int leagueTier)
    {
        int sum = 0;
        for (int tier = 0; tier <= leagueTier; tier++)
            sum += BricksCapacityByLeagueTier[Math.Min(tier, BricksCapacityByLeagueTier.Count - 1)];
        return sum;
    }

    public void LoadConfigs(int balanceConfigIndex)
    {
        foreach (var config in BuildingConfigs)
            config.LoadConfig(balanceConfigIndex);
    }

    public override IEnumerable<string> Validate()
    {
        foreach (var id in Enum.GetValues<EBuildingId>())
            if (BuildingConfigs.Count(config => config.Id == id) != 1)
                yield return $"needs {id} exactly once";
        if (BricksCapacityByLeagueTier.Count == 0)
            yield return "no league adds to the pile";
        if (ProgressionToDioramaConverterConfig.ConversionDefinitions.Exists(band => band.ConversionRate <= 0))
            yield return "a ConversionRate is not above 0";
    }
}
