/*
 * Runs a war between a red and a blue team, filled with simulated players and, once he joins, the
 * player himself. A war comes from the schedule and is stored only by Join; it then stays in the
 * state until End closes it and remembers its id. Sync adds the player's duel results to the
 * joined war and tells the game which of them it need not send again. Data builds each answer, and
 * Team recomputes the members' duels and points from the time.
 */
using BackendHttp;

namespace Tumbrix.Server;

/// <summary>Two teams of 500 collect points by duels.</summary>
internal static class Wars
{
    private const string IdStart = "war-";

    private const int TeamSize = 500,
        Contributors = 20;

    /// <summary>Players whose places are whole hundreds apart share a first name, and before the first duels both lists stand in this order.</summary>
    private const int FirstOfBlue = TeamSize + 33;

    /// <summary>
    /// Both PointsOf and the answer to the game use this table, so the two sides reckon with the
    /// same values.
    /// </summary>
    private static readonly MobWarsPointConfig s_Points = new()
    {
        BaseWinPoints = 100,
        BaseLossPoints = 10,
        WinTierMultiplier = 10,
        LossTierMultiplier = 2,
        MaxTierMultiplier = 5,
    };

    public sealed class War
    {
        public string Id = "";
        /// <summary>
        /// Ahead is passed by reference to Moment.In and keeps its value from one request to the
        /// next.
        /// </summary>
        public long Start,
            End,
            Ahead;
        public bool IsBlue;
        public int Points,
            Wins;
        /// <summary>
        /// Ids of the duels already counted. The game may send a result again, and it must not
        /// bring points twice.
        /// </summary>
        public HashSet<string> Duels = [];
    }

    public sealed class State
    {
        /// <summary>Stays until the game closes it.</summary>
        public War? Joined;

        /// <summary>
        /// Id of the war that the player is through with. Open refuses to build it again.
        /// </summary>
        public string LastClosed = "";
    }

    public static MobWarsSyncResp Sync(State state, MobWarsSyncReq request, Account account, Moment at)
    {
        var acknowledged = new List<string>();
        foreach (var duel in request.DuelResults)
        {
            string id = duel.DuelId ?? "";
            if (state.Joined is { } war && war.Id == duel.EventId)
            {
                if (war.Duels.Add(id))
                    Count(war, duel);
            }
            // Without a team yet it would be lost; the game sends it again after the join.
            else if (Begun(state, duel.EventId, at) != null)
            {
                // Leaving the id out of the acknowledged ones is what makes the game keep the
                // result.
                continue;
            }
            // Reached by counted duels, by repeated ones, and by those of a war that can no longer
            // be joined; without the acknowledgement the game would go on sending these.
            acknowledged.Add(id);
        }
        return new() { Data = Data(state, account, at), AckedDuelIds = acknowledged };
    }

    /// <summary>The first team stays.</summary>
    public static MobWarsData Join(State state, MobWarsJoinEventReq request, Account account, Moment at)
    {
        // The id comes from the game, so Begun checks that it names a scheduled start that has
        // passed.
        if (state.Joined == null && Begun(state, request.EventId, at) is { } war)
        {
            war.IsBlue = request.JoinedBlue;
            state.Joined = war;
        }
        return Data(state, account, at);
    }

    public static MobWarsData End(State state, string? id, Account account, Moment at)
    {
        // An id that does not match changes nothing, so a late request cannot close a newer war.
        if (state.Joined is { } war && war.Id == id)
        {
            state.Joined = null;
            state.LastClosed = war.Id;
        }
        return Data(state, account, at);
    }

    /// <summary>For tests: the war is over now, and waits to be closed.</summary>
    public static MobWarsData Stop(State state, string? id, Account account, Moment at)
    {
        // A joined war only has its end moved up to now and still needs End. Without a team there
        // is no result to show, so the war is marked as closed at once.
        if (state.Joined is { } war && war.Id == id)
            war.End = Math.Min(war.End, at.Now);
        else if (Begun(state, id, at) != null)
            state.LastClosed = id!;
        return Data(state, account, at);
    }

    private static void Count(War war, MobWarsDuelResult duel)
    {
        war.Points += PointsOf(duel.Result, duel.DuelTier);
        if (duel.Result)
            war.Wins++;
    }

    private static int PointsOf(bool isWon, int tier)
    {
        // Tiers outside 0 to 5 are pulled to the nearest bound. A win at tier 3 brings 100 + 10 *
        // 3 = 130 points, a loss at tier 7 counts as tier 5 and brings 10 + 2 * 5 = 20.
        tier = Math.Clamp(tier, 0, s_Points.MaxTierMultiplier);
        return isWon ? s_Points.BaseWinPoints + s_Points.WinTierMultiplier * tier : s_Points.BaseLossPoints + s_Points.LossTierMultiplier * tier;
    }

    /// <summary>The war that is announced or runs, unless the player is through with it.</summary>
    private static War? Calendar(State state, Moment at) => at.Schedule.War.At(at.Now) is { } start ? Open(state, start, at) : null;

    /// <summary>It may be over: who signed up before the start, and was offline until after the end, joins for the result.</summary>
    private static War? Begun(State state, string? id, Moment at) =>
        long.TryParse(id?.Replace(IdStart, ""), out long start) && start <= at.Now && at.Schedule.War.At(start) == start
            ? Open(state, start, at)
            : null;

    /// <summary>
    /// The id is made from the start alone, so the same war gets the same id in each request, and
    /// Begun can read the start back out of it.
    /// </summary>
    private static War? Open(State state, long start, Moment at) =>
        $"{IdStart}{start}" is var id && id != state.LastClosed
            ? new()
            {
                Id = id,
                Start = start,
                End = start + at.Schedule.War.Runs,
            }
            : null;

    private static MobWarsData Data(State state, Account account, Moment at)
    {
        bool isIn = state.Joined != null;
        // The joined war comes first, even when the schedule has already moved on to another.
        var war = state.Joined ?? Calendar(state, at);
        if (isIn)
            at = at.In(war!.Start, ref war.Ahead);
        // Without a team the player is behind everybody: the place 0 would bring him every prize.
        var player = account.Entry(war?.Points ?? 0, TeamSize + 1);
        var data = new MobWarsData
        {
            TeamRed = Team(war, isBlue: false, isIn ? player : null, at),
            TeamBlue = Team(war, isBlue: true, isIn ? player : null, at),
            PlayerData = new()
            {
                PlayerData = player,
                TotalWins = war?.Wins ?? 0,
                PlayerTeam =
                    !isIn ? MobWarsPlayerTeam.NO_TEAM
                    : war!.IsBlue ? MobWarsPlayerTeam.TEAM_BLUE
                    : MobWarsPlayerTeam.TEAM_RED,
            },
            PointConfig = s_Points,
            WeekNumSinceEpoch = (int)((war?.Start ?? at.Now) / at.Schedule.War.Every),
            MustUpdate = at.Settings.MustUpdate,
        };
        // With no war there are no times or id to fill in, but the empty teams and the point table
        // are still sent.
        if (war == null)
            return data;
        data.EventStatus =
            at.Now < war.Start ? MobWarsStatus.NOT_STARTED
            : !isIn ? MobWarsStatus.RUNNING_WITHOUT_PLAYER
            : at.Now < war.End ? MobWarsStatus.RUNNING_WITH_PLAYER
            : MobWarsStatus.FINISHED;
        data.EventId = war.Id;
        data.SecondsUntilStart = at.Until(war.Start);
        data.SecondsUntilEnd = at.Until(war.End);
        return data;
    }

    private static MobWarsTeamData Team(War? war, bool isBlue, PlayerData? player, Moment at)
    {
        // No members are listed, yet the team reports its full size.
        if (war == null)
            return new() { TotalPlayers = TeamSize, Icon = "" };
        var rivals = Rivals.At($"war:{war.Id}", war.Start, war.End, at.Now);
        var members = new List<PlayerData>();
        // The player is null until he joins, so neither team counts him before that.
        bool isOwn = player != null && war.IsBlue == isBlue;
        // Red takes places 0 to 499 and blue 533 to 1032, so no rival stands in both teams.
        int firstPlace = isBlue ? FirstOfBlue : 0,
            wins = isOwn ? war.Wins : 0;
        for (int i = firstPlace; i < firstPlace + TeamSize; i++)
        {
            // The wins are reckoned as one streak of rising tiers, and each loss at the tier after
            // the last win. With 5 duels and 3 won, that is 110 + 120 + 130 = 360, plus 2 * 18 for
            // the losses: 396.
            int duels = rivals.Whole(at.Schedule.RivalDuels * rivals.Speed(i) * rivals.Work(i), i, "duels"),
                won = rivals.Whole(duels * (0.3 + rivals.Level(i) / 2), i, "won"),
                points = Enumerable.Range(1, won).Sum(tier => PointsOf(true, tier)) + (duels - won) * PointsOf(false, won + 1);
            members.Add(at.Players.Entry(rivals.Id(i), points));
            wins += won;
        }
        // The player enters the ranking of his own team, so his points are part of its total, as
        // his wins already are.
        var order = new Ranking(members, isOwn ? player : null);
        return new()
        {
            TopContributors = order.Top(Contributors),
            TotalPoints = order.All.Sum(x => (long)x.Points),
            TotalPlayers = order.All.Count,
            TotalWins = wins,
            Icon = "",
        };
    }
}
