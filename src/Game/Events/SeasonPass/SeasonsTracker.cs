/*
 * Sends the season's analytics events. Each public method names a step and adds its own details;
 * Track adds the event id and the player's league. Progress is read from SeasonsData at the moment
 * of the call, so callers update the record first and clear it only afterwards.
 */
using System.Globalization;
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

public sealed class SeasonsTracker(TrackingManager tracking, SeasonsData data, IPlayerStanding standing)
{
    public void TrackEventStart() => Track("event_start");

    public void TrackEventProgression(int points) =>
        Track("event_progression", ("points_collected", points), ("tier", data.CurrentTier), ("position", data.CurrentTier));

    /// <summary>
    /// Needs the counters of the season that ends, so it has to run before the record is reset.
    /// </summary>
    public void TrackEventFinish() =>
        Track(
            "event_finish",
            ("position", data.CurrentTier),
            ("missions_completed", ByContainer(data.DailyMissionsCompleted, data.WeeklyMissionsCompleted, data.SeasonalMissionsCompleted)),
            ("missions_claimed", ByContainer(data.DailyMissionsClaimed, data.WeeklyMissionsClaimed, data.SeasonalMissionsClaimed)),
            ("total_points", data.TotalPoints)
        );

    public void TrackEventImpression() => Track("event_impression");

    public void TrackAnticipationScreen(long anticipationTimeSeconds) =>
        Track("event_screen_shown", ("anticipation_time_seconds", anticipationTimeSeconds));

    /// <summary>
    /// Packs three counts into one value: 5, 2 and 1 give "Daily:5,Weekly:2,Seasonal:1".
    /// </summary>
    private static string ByContainer(int daily, int weekly, int seasonal) => $"Daily:{daily},Weekly:{weekly},Seasonal:{seasonal}";

    /// <summary>
    /// The invariant culture keeps the id the same text on every device.
    /// </summary>
    private void Track(string step, params ReadOnlySpan<(string Key, object Value)> details) =>
        tracking.TrackLiveEvent(step, "Season", data.EventId.ToString(CultureInfo.InvariantCulture), [.. details, ("league_id", standing.LeagueId)]);
}
