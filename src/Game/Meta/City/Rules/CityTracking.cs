/*
 * Turns moments of city life into named analytics events with their properties. It keeps no state
 * and checks nothing, so the caller must pick the moment and hand over figures that fit it. Events
 * about a building's jobs and upgrades run through TrackBuildingEvent, which adds name and level;
 * the others go straight to the analytics.
 */
using Tumbrix.Progression;

namespace Tumbrix.Meta;

using Properties = Dictionary<string, object?>;

/// <summary>Tells the analytics what happens in the city.</summary>
public sealed class CityTracking(IAnalytics analytics)
{
    public void TrackBuildingJobStart(EBuildingId building, int level, bool upgradeAvailable, int pileCapacity, int pileBeforeCost) =>
        TrackBuildingEvent("base_job_start", building, level, JobProperties(upgradeAvailable, pileCapacity, pileBeforeCost));

    public void TrackBuildingJobClaim(EBuildingId building, int level, bool upgradeAvailable, int pileCapacity, int pile) =>
        TrackBuildingEvent("base_job_claim", building, level, JobProperties(upgradeAvailable, pileCapacity, pile));

    public void TrackBuildingUpgradeStart(EBuildingId building, int levelBefore) =>
        TrackBuildingEvent("base_upgrade_start", building, levelBefore, []);

    /// <summary>
    /// Start and claim both carry the level being left: an upgrade from 3 to 4 reports 3 twice.
    /// </summary>
    public void TrackBuildingUpgradeClaim(EBuildingId building, int levelBefore) =>
        TrackBuildingEvent("base_upgrade_claim", building, levelBefore, []);

    public void TrackBuildingUpgradeAvailable(EBuildingId building, int level, int cost, int coins) =>
        TrackBuildingEvent("base_upgrade_available", building, level, new() { ["building_upgrade_cost"] = cost, ["balance_coins"] = coins });

    /// <summary>
    /// With a capacity of 100, 90 bricks before and 30 gained, the overflow is 20; the amount sent
    /// is the 90, not the full pile.
    /// </summary>
    public void TrackBrickPileFull(int capacity, int before, int gained, int overflow, int idleBuildings) =>
        analytics.Event(
            "base_brick_pile_full",
            new Properties
            {
                ["brick_pile_capacity"] = capacity,
                ["brick_pile_amount"] = before,
                ["brick_gained_amount"] = gained,
                ["bricks_overflow_amount"] = overflow,
                ["idle_buildings"] = idleBuildings,
            }
        );

    public void TrackOnboardingBuildingUpgradeComplete(EBuildingId building) =>
        analytics.Event("base_building_complete", new Properties { ["building_name"] = building.ToString() });

    public void TrackOnboardingMissionClaim(int missionId) => analytics.Event("base_mission_claim", new Properties { ["mission_id"] = missionId });

    public void TrackOnboardingMissionsFinished() => analytics.Event("base_mission_finish");

    private static Properties JobProperties(bool upgradeAvailable, int pileCapacity, int pile) =>
        new()
        {
            ["building_upgrade_available"] = upgradeAvailable,
            ["brick_pile_capacity"] = pileCapacity,
            ["brick_pile_amount"] = pile,
        };

    /// <summary>
    /// Writes into the dictionary it is given, so each caller passes a fresh one; a shared one
    /// would carry properties over into the next event.
    /// </summary>
    private void TrackBuildingEvent(string name, EBuildingId building, int level, Properties properties)
    {
        properties["building_name"] = building.ToString();
        properties["building_level"] = level;
        analytics.Event(name, properties);
    }
}
