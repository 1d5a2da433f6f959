/*
 * Describes a city for display and attack, made from a server record, from saved city data or, for
 * a player with dioramas, by estimate. The three factories all end in the same constructor. Of its
 * values this class changes only Bricks, through SetFull and ReduceBricks.
 */
using BackendHttp;
using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>A city as another player sees it.</summary>
public sealed class CityDioramaData(IReadOnlyDictionary<EBuildingId, int> buildingLevels, int bricks, int maxBricks, int shields)
{
    public IReadOnlyDictionary<EBuildingId, int> BuildingLevels => buildingLevels;
    public int Bricks { get; private set; } = bricks;
    public int MaxBricks => maxBricks;

    /// <summary>Its owner has no city.</summary>
    public bool IsEmpty => buildingLevels.Count == 0;

    /// <summary>Buildings that this game doesn't know are left out.</summary>
    public static CityDioramaData FromPvpData(TbxPvpBaseBuilderProgress? progress, int shields)
    {
        // Without progress this stays empty, and IsEmpty is true. If an id occurs twice, the last
        // level counts.
        var levels = new Dictionary<EBuildingId, int>();
        foreach (var building in progress?.Buildings ?? [])
            if (Enum.IsDefined((EBuildingId)building.Id))
                levels[(EBuildingId)building.Id] = building.Level;
        return new(levels, progress?.NumBricks ?? 0, progress?.MaxBricks ?? 0, shields);
    }

    /// <summary>
    /// Without a town hall record the capacity is that of level 1. Each id may occur only once
    /// among the buildings, since ToDictionary throws on a duplicate.
    /// </summary>
    public static CityDioramaData FromCityData(CityData cityData, CitySettings citySettings, int shields) =>
        new(
            cityData.Buildings.ToDictionary(building => building.Id, building => building.Level),
            cityData.Resources,
            citySettings.GetTownHallConfig().GetResourcesForLevel(cityData.FindBuilding(EBuildingId.TownHall)?.Level ?? 1),
            shields
        );

    /// <summary>The city that somebody who builds dioramas might have.</summary>
    public static CityDioramaData FromDioramaBase(DioramaBase dioramaBase, CitySettings citySettings)
    {
        var townHall = citySettings.GetTownHallConfig();
        // Index 4 gives town hall level 5, unless MaxLevel is lower.
        int level = Math.Min(dioramaBase.DioramaIndex + 1, townHall.MaxLevel),
            capacity = townHall.GetResourcesForLevel(level);
        var levels = new Dictionary<EBuildingId, int> { [EBuildingId.TownHall] = level };
        // The offset is drawn for each building separately, and the result is kept from falling
        // below 0.
        foreach (var id in new[] { EBuildingId.Expedition, EBuildingId.Barracks, EBuildingId.Defense })
            levels[id] = Math.Max(0, level + Rng.IntTo(-1, 0));
        // What was spent on the current diorama serves as the pile, up to capacity: 900 spent with
        // room for 700 gives 700.
        return new(levels, Math.Min(dioramaBase.DioramaSegmentSpentResources, capacity), capacity, dioramaBase.Shields);
    }

    public bool HasShield() => shields > 0;

    public void SetFull() => Bricks = maxBricks;

    /// <summary>
    /// Taking 250 from 100 leaves 0. The inner Max keeps the upper bound from falling below the
    /// lower one, on which Clamp would throw.
    /// </summary>
    public void ReduceBricks(int amount) => Bricks = Math.Clamp(Bricks - amount, 0, Math.Max(maxBricks, 0));
}
