/*
 * Debug actions that change the player's city by way of its own model and controllers. The
 * properties hold the arguments and are read when an action runs, so they have to be set
 * beforehand. BuildingId picks the building for spending, experience and level alike.
 */
using Tumbrix.Progression;

namespace Tumbrix.Meta;

/// <summary>The city's page in the debug panel, while the city stands there.</summary>
public sealed class CityCheats(CityBuildingsController buildings, CityModel city, CityMissionsController missions, DioramaManager bank)
{
    public int Bricks { get; set; } = 700;
    public EBuildingId BuildingId { get; set; }
    public int Xp { get; set; } = 100;
    public int Level { get; set; } = 1;
    public int MissionIndex { get; set; }

    /// <summary>Adds bricks as if a level had brought them.</summary>
    public void AddResources()
    {
        bank.AddResources(Bricks, EGameLocation.cheating);
        buildings.PresentWithoutMenu(buildings.AddBricksSequence(null, () => null));
    }

    public void SpendResources() => city.SpendBricksInBuilding(Bricks, city.GetBuilding(BuildingId), EGameLocation.cheating);

    public void AddXp() => city.GetBuilding(BuildingId).AddXp(Xp, EGameLocation.cheating, BuildingId.ToString());

    public void SetLevel() => city.GetBuilding(BuildingId).LevelUpTo(Level);

    public void CompleteOnboarding() => buildings.Onboarding.FinishOnboarding();

    public void ShowSlideShow() => buildings.PresentWithoutMenu(buildings.Onboarding.ShowSlides());

    /// <summary>Shows from the next start on.</summary>
    public void ResetTransitionSteps() => city.Data.Init();

    public void ResetMissions() => missions.ResetMissions();

    /// <summary>
    /// MissionIndex counts from 0 among the active missions, not in the configured chain. With
    /// three of them active, 3 finds nothing and the call does nothing.
    /// </summary>
    public void ForceCompleteMission() => missions.ActiveMissions.ElementAtOrDefault(MissionIndex)?.CHEAT_ForceComplete();
}
