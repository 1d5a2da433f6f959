/*
 * Turns the steps of a race into live events. Each public method supplies a step name and its
 * details, and Track adds the event id and race type from the shared data. These are read at the
 * moment of the call, so a step must be reported while the data still describes its race.
 */
using System.Globalization;
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

public sealed class PiggyRaceTracking(TrackingManager tracking, PiggyRaceData data, IPlayerStanding standing)
{
    private const string TrackingEventType = "Piggy Race";

    public void TrackEventImpression() => Track("event_impression");

    /// <summary>
    /// Sent as whole seconds: 90.4 becomes 90.
    /// </summary>
    public void TrackEventScreenShown(TimeSpan anticipation) =>
        Track("event_screen_shown", ("anticipation_time_seconds", (long)Math.Round(anticipation.TotalSeconds)));

    public void TrackEventStart(bool accept, int opponents) => Track("event_start", ("accept", accept), ("num_opponents", opponents));

    public void TrackEventProgression(int points, int tier, int position) =>
        Track("event_progression", ("bricks_spent", points), ("tier", tier), ("position", position));

    public void TrackEventFinish(int position, int rewardObtained, int totalRaceReward) =>
        Track(
            "event_finish",
            ("position", position),
            ("reward_obtained", rewardObtained),
            ("total_race_reward", totalRaceReward),
            ("league_id", standing.LeagueId)
        );

    /// <summary>
    /// The invariant culture keeps the id's text the same whatever the player's language; the race
    /// type follows the step's own details.
    /// </summary>
    private void Track(string step, params ReadOnlySpan<(string Key, object Value)> details) =>
        tracking.TrackLiveEvent(
            step,
            TrackingEventType,
            data.EventId.ToString(CultureInfo.InvariantCulture),
            [.. details, ("race_type", data.RaceType.ToString())]
        );
}
