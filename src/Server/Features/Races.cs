/*
 * Runs the piggy race of a player against simulated rivals. A race comes from the calendar and is
 * not stored until Join puts it into the state; from then on it hides the calendar's race until
 * End or Delete removes it. Sync, Join and End change the state first and then let Data derive the
 * status, the times and the ranking from it and the current moment. Rivals' points are computed
 * afresh for each answer and not stored.
 */
using BackendHttp;

namespace Tumbrix.Server;

/// <summary>Fifty players collect as much as they can until the race is over.</summary>
internal static class Races
{
    private const int RivalCount = 49;

    public sealed class Race
    {
        /// <summary>
        /// The start in seconds, cast to int. Calendar compares the start with LastClosed, so the
        /// two must keep the same form.
        /// </summary>
        public int Id;
        public long Start,
            End,
            MatchedAt;
        public PiggyRaceCategory Category;
        public PiggyRaceType Type;
        public int Points,
            Opponents,
            Pace;

        /// <summary>A clock that is set back does not undo the start: the game would take its local race for over, and pay the prize.</summary>
        public bool IsUnderWay;

        /// <summary>
        /// Passed by reference to Moment.In, so what is written there lasts as long as the race.
        /// </summary>
        public long Ahead;
    }

    public sealed class State
    {
        /// <summary>Stays until the game closes it, even when the next one begins.</summary>
        public Race? Joined;

        /// <summary>
        /// Id of the race that the player is through with, which Calendar then no longer offers; 0
        /// when there is none.
        /// </summary>
        public int LastClosed;
    }

    public static PiggyRaceData Sync(State state, PiggyRaceSyncRequest request, Account account, Moment at)
    {
        // Points only rise: a late report of 40 after one of 70 leaves 70. Reports for another
        // race are ignored.
        if (state.Joined is { } race && race.Id == request.RaceId)
            race.Points = Math.Max(race.Points, request.CurrentRaceBricks);
        return Data(state, request.NextRaceType, account, at);
    }

    public static PiggyRaceData Join(State state, PiggyRaceJoinRequest request, Account account, Moment at)
    {
        // A race can be joined only once it has started, and not while an earlier one is still
        // open.
        if (state.Joined == null && Calendar(state, at) is { } race && race.Start <= at.Now)
        {
            // With 0 a local race skips matchmaking, since no current time lies before it.
            race.MatchedAt = request.Category == PiggyRaceCategory.LOCAL ? 0 : at.Now + at.Schedule.Matchmaking;
            race.Category = request.Category;
            race.Type = request.NextRaceType;
            state.Joined = race;
        }
        return Data(state, request.NextRaceType, account, at);
    }

    /// <summary>The prize was taken: over or not, the race is closed.</summary>
    public static PiggyRaceData End(State state, PiggyRaceEndRequest request, Account account, Moment at)
    {
        // An id of 0 closes whichever race is joined.
        if (state.Joined is { } race && (request.RaceId == 0 || request.RaceId == race.Id))
        {
            state.Joined = null;
            state.LastClosed = race.Id;
        }
        return Data(state, request.NextRaceType, account, at);
    }

    public static PiggyRaceTeamCreateDebugResp Create(State state, PiggyRaceTeamCreateDebugReq request, Moment at)
    {
        long start = at.Now - request.StartDeltaSecs;
        // Replaces any joined race. Both deltas count backwards from now: a start delta of 3600
        // means that the race began an hour ago, and an end delta of -3600 that it ends in an
        // hour.
        state.Joined = new()
        {
            Id = (int)start,
            Start = start,
            End = at.Now - request.EndDeltaSecs,
            MatchedAt = start + request.MatchMakingDurationSecs,
            Category = request.Category,
            Type = request.Type,
            Opponents = Math.Clamp(request.NumBots, 0, SimulatedPlayers.Count),
            Pace = request.BotConfig is { AvgPointsPerDay: > 0 and var pace } ? pace : at.Schedule.RacePace,
        };
        return new() { RaceId = (int)start };
    }

    public static PiggyRaceTeamDeleteDebugResp Delete(State state, PiggyRaceTeamDeleteDebugReq request)
    {
        if (state.Joined?.Id == request.RaceId)
            state.Joined = null;
        // Forgetting the closed race lets the calendar offer it again.
        if (state.LastClosed == request.RaceId)
            state.LastClosed = 0;
        return new();
    }

    /// <summary>The race that is announced or runs, unless the player is through with it.</summary>
    private static Race? Calendar(State state, Moment at) =>
        at.Schedule.Race.At(at.Now) is { } start && start != state.LastClosed
            ? new()
            {
                Id = (int)start,
                Start = start,
                End = start + at.Schedule.Race.Runs,
                Opponents = RivalCount,
                Pace = at.Schedule.RacePace,
            }
            : null;

    private static PiggyRaceData Data(State state, PiggyRaceType next, Account account, Moment at)
    {
        var race = state.Joined ?? Calendar(state, at);
        // From here on the adjusted moment replaces the caller's, for the status as well as for
        // the times and the rivals' points.
        if (race is { IsUnderWay: true })
            at = at.In(race.Start, ref race.Ahead);
        var player = account.Entry(race?.Points ?? 0);
        if (race == null)
            return new()
            {
                Player = player,
                TimingData = new(),
                Type = next,
                MustUpdate = at.Settings.MustUpdate,
            };

        // The order matters. The first case keeps a race running even if the clock now stands
        // before its start, and a race that nobody joined must be sorted out before the end and
        // the matchmaking are looked at.
        var status =
            race.IsUnderWay && at.Now < race.End ? PiggyRaceStatus.RUNNING_WITH_PLAYER
            : at.Now < race.Start ? PiggyRaceStatus.EVENT_NOT_STARTED
            : state.Joined == null ? PiggyRaceStatus.RUNNING_WITHOUT_PLAYER
            : at.Now >= race.End ? PiggyRaceStatus.FINISHED
            : at.Now < race.MatchedAt ? PiggyRaceStatus.MATCHMAKING
            : PiggyRaceStatus.RUNNING_WITH_PLAYER;
        // Once set, it stays set. For a race still in matchmaking it remains false, so the next
        // request is judged by the clock again.
        race.IsUnderWay |= status == PiggyRaceStatus.RUNNING_WITH_PLAYER;
        // The rivals of a local race live in the game.
        bool hasRivals = race.Category != PiggyRaceCategory.LOCAL && status is (PiggyRaceStatus.RUNNING_WITH_PLAYER or PiggyRaceStatus.FINISHED);
        return new()
        {
            Player = player,
            TimingData = at.Timing(race.Start, race.End),
            OrderedPlayers = new Ranking(hasRivals ? Field(race, at) : [], player).All,
            Status = status,
            Type = state.Joined?.Type ?? next,
            RaceId = race.Id,
            SecondsUntilStart = at.Until(race.Start),
            SecondsUntilEnd = at.Until(race.End),
            SecondsUntilAutofill = status == PiggyRaceStatus.MATCHMAKING ? at.Until(race.MatchedAt) : 0,
            RaceCategory = race.Category,
            MustUpdate = at.Settings.MustUpdate,
        };
    }

    private static IEnumerable<PlayerData> Field(Race race, Moment at)
    {
        // They set out together with the player: who joins late has a chance, too.
        long start = Math.Min(race.MatchedAt, race.End);
        // Id and category name the field, so the same race in another category has a differently
        // seeded one.
        var rivals = Rivals.At($"race:{race.Id}:{race.Category}", start, race.End, at.Now);
        // Pace is points per day, scaled to the time that is left after matchmaking. A pace of
        // 1000 over half a day in the PRO category gives 1000 * 0.5 * 1.5 = 750, which each
        // rival's speed and progress then scale.
        double most = race.Pace * (race.End - start) / 86400.0 * PaceOf(race.Category);
        return Enumerable.Range(0, race.Opponents).Select(i => at.Players.Entry(rivals.Id(i), (int)(most * rivals.Speed(i) * rivals.Work(i))));
    }

    /// <summary>Where the prizes are larger, the rivals are faster.</summary>
    private static double PaceOf(PiggyRaceCategory category) =>
        category switch
        {
            PiggyRaceCategory.PRO => 1.5,
            PiggyRaceCategory.COMPETITIVE => 1.25,
            _ => 1,
        };
}
