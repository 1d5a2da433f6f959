/*
 * Offers debug actions on the running season, each passed straight to the seasons manager or, for
 * missions, to every mission of one type.
 */
using Tumbrix.Progression;

namespace Tumbrix.Events;

public sealed class SeasonCheats(SeasonsManager seasons)
{
    /// <summary>
    /// AddPoints reads this at each call, so a change counts from the next one.
    /// </summary>
    public int PointsToAdd { get; set; } = 50;

    public void AddPoints() => seasons.AddSeasonPoints(PointsToAdd);

    public void BuySeasonPass() => seasons.UnlockPremiumSeason(EGameLocation.cheating);

    public void RemoveSeasonPass() => seasons.CHEAT_RemoveSeasonPass();

    public void CompleteDailyMissions() => Complete(SeasonMissionsContainerType.Daily);

    public void CompleteWeeklyMissions() => Complete(SeasonMissionsContainerType.Weekly);

    public void CompleteSeasonalMissions() => Complete(SeasonMissionsContainerType.Seasonal);

    public void FinishSeason() => seasons.CHEAT_FinishSeason();

    public void DebugSeasonId() => Log.Error($"Season {seasons.CurrentSeasonConfig}");

    /// <summary>
    /// The loop runs over a copy, because reordering the list during it would break the
    /// enumeration.
    /// </summary>
    private void Complete(SeasonMissionsContainerType type)
    {
        // Each completion reorders the list.
        foreach (var mission in seasons.GetMissions(type).Missions.ToArray())
            mission.CHEAT_ForceComplete();
    }
}
