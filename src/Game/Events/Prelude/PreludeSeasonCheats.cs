/*
 * Debug actions that push the current missions or the whole prelude forward through the real
 * manager.
 */
namespace Tumbrix.Events;

public sealed class PreludeSeasonCheats(PreludeSeasonManager prelude)
{
    /// <summary>The mission's place among the visible ones.</summary>
    public int MissionIndex { get; set; }

    /// <summary>
    /// An index outside the visible missions does nothing.
    /// </summary>
    public void CompleteMission() => prelude.VisibleMissions.ElementAtOrDefault(MissionIndex)?.ForceComplete();

    public void CompleteChapterMissions()
    {
        foreach (var mission in prelude.Missions.Where(mission => !mission.IsClaimed))
            mission.ForceComplete();
    }

    public void AddMissionsRandomProgress()
    {
        // Adds a quarter to half of the target: 5 to 10 for a target of 20. Claimed missions are
        // included.
        foreach (var mission in prelude.Missions.Select(mission => mission.BaseMission))
            mission.CHEAT_OverrideCurrentAmount(mission.CurrentAmount + Num.Round(Rng.Float(0.25f, 0.5f) * mission.TargetAmount));
    }

    public void CompleteSeason() => prelude.CHEAT_ForceCompleteSeason();
}
