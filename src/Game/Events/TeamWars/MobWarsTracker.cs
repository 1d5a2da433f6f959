/*
 * Reports the player's steps through a war as live events, each under the id of the current war.
 * The numbers are read from MobWarsDataManager at the moment of the call, so a caller has to
 * report before it changes or clears that data.
 */
using System.Globalization;
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

public sealed class MobWarsTracker(TrackingManager tracking, MobWarsDataManager data, IPlayerStanding standing)
{
    private MobWarsEventData War => data.MobWarsEventData;

    public void TrackEventImpression() => Track("event_impression");

    public void TrackInfoScreen() => Track("event_screen_shown", ("anticipation_time_seconds", AsText(data.GetTimeToStart().TotalSeconds)));

    public void TrackPlayerJoin() => Track("event_start");

    /// <summary>
    /// Needs the result of the duel to be set already; MobWarsManager calls it from DuelFinished.
    /// </summary>
    public void TrackDuelFinished() =>
        Track(
            "event_progression",
            ("points_collected", AsText(data.DuelData.ResultData!.PlayerPoints)),
            ("tier", AsText(data.Tier)),
            ("position", AsText(War.PlayerRank))
        );

    public void TrackEventFinish() =>
        Track(
            "event_finish",
            ("position", AsText(War.PlayerRank)),
            ("total_points", AsText(War.PlayerPoints)),
            ("total_wins", AsText(War.PlayerWins)),
            ("league_id", standing.LeagueId)
        );

    /// <summary>
    /// The invariant culture keeps the decimal point the same in every language, 1.5 and not 1,5.
    /// </summary>
    private static string AsText(double number) => number.ToString(CultureInfo.InvariantCulture);

    private void Track(string step, params ReadOnlySpan<(string Key, object Value)> details) =>
        tracking.TrackLiveEvent(step, "MobWars", War.EventId, details);
}
