/*
 * Debug actions for the race. The settable properties are inputs that the methods read when
 * called; the work itself goes to the backend, the manager or the screen frame.
 */
using BackendHttp;
using Tumbrix.UI;

namespace Tumbrix.Events;

public sealed class PiggyRaceCheats(PiggyRaceManager manager, PiggyRaceBackendManager backend, UIFrame frame)
{
    public EventState RaceState => manager.EventState;
    public PiggyRaceCategory CreateRaceCategory { get; set; }
    public int RaceDurationInSeconds { get; set; } = 300;
    public int RaceAnticipationTime { get; set; } = 10;
    public int MatchmakingDurationSecs { get; set; } = 10;
    public int RacePointsToAdd { get; set; } = 100;
    public int DebugTier { get; set; }
    public string DebugTierDistance => SpaceRaceVisualConfig.Shipped.GetVisualsForTier(DebugTier).DistanceWithUnit;

    /// <summary>
    /// Deltas count seconds since a moment, so coming ones are negative: the defaults give -10 and
    /// -310, a race of 300 seconds that starts in 10. A negative anticipation time means a race
    /// already begun, with its anticipation held at 0. The backend manager fills in type, members
    /// and number of bots.
    /// </summary>
    public void CreateRace() =>
        backend.DEBUG_CreateRace(
            new()
            {
                Category = CreateRaceCategory,
                BotConfig = new()
                {
                    AvgPointsPerDay = 11000,
                    BotCooldownSecs = 60,
                    BotMeanSpeedFactorTimes100 = 100,
                    BotStdDeviationTimes100 = 25,
                },
                StartDeltaSecs = -RaceAnticipationTime,
                EndDeltaSecs = -(RaceDurationInSeconds + RaceAnticipationTime),
                AnticipationDurationSecs = Math.Max(0, RaceAnticipationTime),
                MatchMakingDurationSecs = MatchmakingDurationSecs,
            }
        );

    public void DeleteRace() => backend.DEBUG_DeleteRace();

    public void ShowPendingScreen() => frame.Open<PiggyRacePendingScreen>();

    public void ShowOfflineResult() => frame.Open<PiggyRaceResultScreenOffline>();

    /// <summary>
    /// Without a collector no points are added, but the sync still goes out, skipping the cooldown.
    /// </summary>
    public void AddPointsForYourself()
    {
        manager.Race.RacePlayerPointCollector?.CHEAT_AddPoints(RacePointsToAdd);
        manager.SyncAtOnce();
    }
}
