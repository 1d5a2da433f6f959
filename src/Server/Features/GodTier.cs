/*
 * Runs a season of ranked weeks for one player against computed rivals and hands out badges for
 * good places. The request methods, except the one that creates a season, first let Advance bring
 * the stored season up to date and then change it; all of them answer through Data, which only
 * reads the season's progress and builds the reply. Advance must come first because Data looks up
 * the result of a week that has ended, and Advance is what stores it. State holds the current
 * season and the id of the last one closed, while badge count and best place live on the account
 * and outlast seasons.
 */
using BackendHttp;

namespace Tumbrix.Server;

/// <summary>The best players of a season, week by week. A good place at the end of a week earns the badge.</summary>
internal static class GodTier
{
    private const int RivalCount = 199,
        MostForBadge = 20,
        MostForInvite = 200,
        LeastStars = 100,
        StarsOfMembers = 20_000;

    public sealed class Season
    {
        public string Id = "";
        /// <summary>
        /// Ahead is handed by reference to the clock correction in In, so what is noted there has
        /// to be kept with the season between calls.
        /// </summary>
        public long Start,
            Ahead;
        /// <summary>
        /// Lengths in seconds, not dates: with Start 1000 and lengths 100 and 50, week 1 starts at
        /// 1100 and the season ends at 1150.
        /// </summary>
        public List<long> Weeks = [];
        public int MaxForBadge = MostForBadge,
            MaxForInvite = MostForInvite;

        /// <summary>The player's when he joined: the rivals stand around them. Who only looks on from a low league sees them far above him.</summary>
        public int Stars;

        /// <summary>For tests: points of the rivals, and what was added to them.</summary>
        public List<int> BotPoints = [],
            Added = [];

        public bool IsJoined,
            IsDeclined,
            IsWatched;
        /// <summary>
        /// JoinedWeek is the first week that counts for the player. AckedWeeks is a number of
        /// weeks, not an index: 2 means that weeks 0 and 1 were seen.
        /// </summary>
        public int JoinedWeek,
            AckedWeeks;
        /// <summary>
        /// One entry for each ended week, at the index of that week. Its count tells Advance where
        /// to go on, so entries must not be removed or reordered.
        /// </summary>
        public List<GodTierFinishedWeek> Results = [];

        public long End => EndOf(Weeks.Count - 1);

        public long StartOf(int week) => Start + Weeks.Take(week).Sum();

        public long EndOf(int week) => StartOf(week + 1);

        /// <summary>
        /// A week has ended at the very second of its end, so this number is also the index of the
        /// running week until the season is over.
        /// </summary>
        public int EndedWeeks(long now) => Enumerable.Range(0, Weeks.Count).Count(x => EndOf(x) <= now);
    }

    public sealed class State
    {
        public Season? Season;
        public string LastClosed = "";
    }

    /// <param name="league">Of the caller: low ones only look on.</param>
    public static GodTierData Sync(State state, GodTierRequestData? request, Account account, int league, Moment at)
    {
        Advance(state, request, account, league, at);
        return Data(state.Season, request ?? new(), account, league, at);
    }

    public static GodTierData Join(State state, GodTierJoinReq request, Account account, int league, Moment at)
    {
        Advance(state, request.Data, account, league, at);
        // The id must match, so that an answer to an earlier season does not count for this one. A
        // player who declined can still accept, since only IsJoined is tested here.
        if (
            state.Season is { IsJoined: false } season
            && season.Id == request.SeasonId
            && season.Start <= at.Now
            && league >= at.Schedule.GodTierFromLeague
        )
        {
            if (request.Accepted)
                Enter(season, at);
            else
                season.IsDeclined = true;
        }
        return Data(state.Season, request.Data ?? new(), account, league, at);
    }

    public static GodTierData Ack(State state, GodTierAckReq request, Account account, int league, Moment at)
    {
        Advance(state, request.Data, account, league, at);
        if (state.Season is { IsJoined: true } season && season.Id == request.SeasonId)
        {
            long now = In(season, at).Now;
            // The week number starts at 0, so one is added. The value never goes back and never
            // passes the weeks that have ended: with 2 ended weeks, an ack for week 3 gives 2.
            season.AckedWeeks = Math.Max(season.AckedWeeks, Math.Min(request.WeekNum + 1, season.EndedWeeks(now)));
            // Only a number past the last week closes the season: of 4 weeks, 3 confirms the last
            // result and 4 closes. LastClosed must be set before the second Advance, which then
            // drops this season and may already take up the next.
            if (request.WeekNum >= season.Weeks.Count && season.End <= now)
            {
                state.LastClosed = season.Id;
                Advance(state, request.Data, account, league, at);
            }
        }
        return Data(state.Season, request.Data ?? new(), account, league, at);
    }

    public static GodTierData Create(State state, GodTierCreateSeasonDebugReq request, Account account, int league, Moment at)
    {
        // Replaces whatever season there was without running Advance, so its unfinished weeks are
        // lost. Lengths of zero or less are ignored, and if none remain the schedule's weeks are
        // used.
        long start = at.Now + request.AnticipationDurationSecs;
        state.Season = new()
        {
            Id = request.SeasonId is { Length: > 0 } id ? id : $"season-{start}",
            Start = start,
            Weeks = request.WeekLengthSecs.Exists(x => x > 0)
                ? request.WeekLengthSecs.FindAll(x => x > 0).ConvertAll(x => (long)x)
                : WeeksOf(at.Schedule),
            BotPoints = request.BotPoints,
            IsWatched = request.Players?.SpectatorIds.Contains(account.Id) == true,
            Stars = Stars(request.RequestData),
        };
        if (request.MaxPositionEarningBadge > 0)
            state.Season.MaxForBadge = request.MaxPositionEarningBadge;
        if (request.MaxPositionForInvite > 0)
            state.Season.MaxForInvite = request.MaxPositionForInvite;
        if (request.Players?.ParticipantIds.Contains(account.Id) == true)
            Enter(state.Season, at);
        return Data(state.Season, request.RequestData ?? new(), account, league, at);
    }

    public static GodTierData AddPlayers(State state, GodTierSeasonAddPlayersDebugReq request, Account account, int league, Moment at)
    {
        Advance(state, request.RequestData, account, league, at);
        // Unlike Join, this asks neither for a started season nor for a league.
        if (
            state.Season is { IsJoined: false } season
            && season.Id == request.SeasonId
            && request.SeasonPlayers?.ParticipantIds.Contains(account.Id) == true
        )
            Enter(season, at);
        return Data(state.Season, request.RequestData ?? new(), account, league, at);
    }

    public static GodTierData AdvanceBots(State state, GodTierAdvanceBotsDebugReq request, Account account, int league, Moment at)
    {
        Advance(state, request.RequestData, account, league, at);
        if (state.Season is { } season && season.Id == request.SeasonId)
        {
            for (int i = 0; i < Math.Min(request.PointsToAdd.Count, RivalCount); i++)
            {
                // The list grows one slot at a time as it is reached, and the points add up over
                // calls: 5 and -3 sent twice leave 10 and 0.
                if (i == season.Added.Count)
                    season.Added.Add(0);
                season.Added[i] += Math.Max(0, request.PointsToAdd[i]);
            }
        }
        return Data(state.Season, request.RequestData ?? new(), account, league, at);
    }

    /// <summary>No season lies further ahead than it is announced: that one was met on a wrong clock.</summary>
    private static bool IsTooFar(Season season, Moment at) => season.Start > at.Now + at.Schedule.GodTier.Announced;

    /// <summary>
    /// Only a joined season gets a corrected clock; one that is not joined is dropped by Advance
    /// instead. Both Advance and Data must apply it, or they would disagree on which weeks have
    /// ended.
    /// </summary>
    private static Moment In(Season season, Moment at) => season.IsJoined && IsTooFar(season, at) ? at.In(season.Start, ref season.Ahead) : at;

    /// <summary>Lets a season that is over for the player go, takes up the next, and fixes the results of weeks that have ended.</summary>
    private static void Advance(State state, GodTierRequestData? request, Account account, int league, Moment at)
    {
        if (state.Season is { } old && (old.Id == state.LastClosed || !old.IsJoined && (old.End <= at.Now || IsTooFar(old, at))))
            state.Season = null;
        // The id follows from the start, so the schedule's current season gets the same id at each
        // call, and a closed one is not opened again while it still runs.
        if (state.Season == null && at.Schedule.GodTier.At(at.Now) is { } start && $"season-{start}" is var id && id != state.LastClosed)
        {
            state.Season = new()
            {
                Id = id,
                Start = start,
                Weeks = WeeksOf(at.Schedule),
            };
        }
        if (state.Season is not { } season)
            return;
        // Follows the player's score until he joins and is fixed from then on; otherwise the
        // rivals would rise with each star he earns.
        if (!season.IsJoined)
            season.Stars = Math.Max(Stars(request), league < at.Schedule.GodTierFromLeague ? StarsOfMembers : 0);
        at = In(season, at);

        // Each ended week is settled once, with the score of the first request after its end.
        // Rivals are ranked as of the week's end, however late that request comes.
        for (int week = season.Results.Count; week < season.EndedWeeks(at.Now); week++)
        {
            var before = new Badge { BestPosition = account.BadgeBest, Counter = account.BadgeCount };
            bool participated = season.IsJoined && week >= season.JoinedWeek;
            int score = Math.Max(0, request?.PlayerScore ?? 0),
                position = participated ? Ranking(season, account.Entry(score), season.EndOf(week), at).Position : 0;
            if (participated && position <= season.MaxForBadge)
            {
                account.BadgeCount++;
                // Zero means no badge so far and must not win the minimum. With a best place of 7,
                // a 12th place raises the count but leaves 7.
                account.BadgeBest = account.BadgeBest == 0 ? position : Math.Min(account.BadgeBest, position);
            }
            season.Results.Add(
                new()
                {
                    BadgeProgress = new()
                    {
                        Before = before,
                        After = new() { BestPosition = account.BadgeBest, Counter = account.BadgeCount },
                    },
                    Participated = participated,
                    Score = participated ? score : 0,
                    Position = position,
                }
            );
        }
    }

    private static void Enter(Season season, Moment at)
    {
        season.IsJoined = true;
        season.IsDeclined = false;
        season.IsWatched = false;
        // Weeks that ended before he joined count as seen, so he is not shown results he had no
        // part in.
        season.JoinedWeek = season.AckedWeeks = season.EndedWeeks(at.Now);
    }

    private static GodTierData Data(Season? season, GodTierRequestData request, Account account, int league, Moment at)
    {
        if (season is not null)
            at = In(season, at);
        // The order decides: before the start even a joined or declined season is in anticipation,
        // and a finished one is reported only to who joined.
        var status = season switch
        {
            null => GodTierStatus.DISABLED,
            { IsJoined: true } when season.End <= at.Now => GodTierStatus.FINISHED,
            _ when season.Start > at.Now => GodTierStatus.ANTICIPATION,
            { IsJoined: true } => GodTierStatus.JOINED,
            { IsDeclined: true } => GodTierStatus.DECLINED,
            { IsWatched: true } => GodTierStatus.SPECTATOR,
            _ => league < at.Schedule.GodTierFromLeague ? GodTierStatus.SPECTATOR : GodTierStatus.INVITED,
        };
        var data = new GodTierData { Status = status, MustUpdate = at.Settings.MustUpdate };
        if (season == null)
            return data;

        data.FinishedWeeks = season.Results;
        data.Configuration = new() { MaxPositionForBadge = season.MaxForBadge, MaxPositionForInvite = season.MaxForInvite };
        // The last week that ended stays until the player has seen its result, with the stars that he had then.
        int ended = season.EndedWeeks(at.Now);
        // A finished season keeps waiting even when its last week was acked, which keeps the index
        // below within Results. With 2 ended weeks and 1 acked, week 1 is shown; with none acked
        // it is also week 1, and week 0 appears only among the finished weeks.
        bool waits = status == GodTierStatus.FINISHED || season.IsJoined && season.AckedWeeks < ended;
        int week = waits ? ended - 1 : ended;
        var player = season.IsJoined ? account.Entry(waits ? season.Results[week].Score : Math.Max(0, request.PlayerScore)) : null;
        data.SeasonData = new()
        {
            TimingData = at.Timing(season.Start, season.End),
            ProgressData =
                status == GodTierStatus.FINISHED ? Progress(Ranking(season, player, season.End, at), request, player) : new() { TopData = new() },
            Id = season.Id,
            TotalWeeks = season.Weeks.Count,
        };
        if (status == GodTierStatus.ANTICIPATION)
            return data;

        data.CurWeek = new()
        {
            TimingData = at.Timing(season.StartOf(week), season.EndOf(week)),
            ProgressData = Progress(Ranking(season, player, waits ? season.EndOf(week) : at.Now, at), request, player),
            Status = waits ? WeekStatus.FINISHED : WeekStatus.RUNNING,
            WeekNum = week,
        };
        return data;
    }

    /// <summary>
    /// A null player is an onlooker: he gets no part of his own, and the spectator limit sets the
    /// length of the top list.
    /// </summary>
    private static GodTierProgressData Progress(Ranking ranking, GodTierRequestData request, PlayerData? player) =>
        new()
        {
            ParticipantData =
                player == null
                    ? null
                    : new()
                    {
                        UserData = player,
                        AheadPlayers = ranking.Ahead(request.MaxParticipantAheadScores),
                        BehindPlayers = ranking.Behind(request.MaxParticipantBehindScores),
                    },
            TopData = new() { TopPlayers = ranking.Top(player == null ? request.MaxSpectatorTopScores : request.MaxParticipantTopScores) },
        };

    private static Ranking Ranking(Season season, PlayerData? player, long time, Moment at)
    {
        var rivals = Rivals.At($"god:{season.Id}", season.Start, season.End, time);
        return new(
            Enumerable
                .Range(0, RivalCount)
                .Select(i =>
                {
                    // Given points replace the computed start, but the growth over time is added
                    // to both. With 1000 stars, level 0.5, speed 1 and work 2, a rival starts at
                    // 900 and stands at 1300.
                    int start = i < season.BotPoints.Count ? season.BotPoints[i] : (int)(season.Stars * (0.4 + rivals.Level(i)));
                    int added = i < season.Added.Count ? season.Added[i] : 0;
                    return at.Players.Entry(rivals.Id(i), start + added + (int)(season.Stars * rivals.Speed(i) * rivals.Work(i) / 5));
                }),
            player
        );
    }

    /// <summary>
    /// A floor of 100, also without a request, because the rivals' points are multiples of this and
    /// would all be zero for a new player.
    /// </summary>
    private static int Stars(GodTierRequestData? request) => Math.Max(LeastStars, request?.PlayerScore ?? 0);

    /// <summary>
    /// Equal weeks by whole-number division, so a remainder shortens the season: 100 seconds in 3
    /// weeks give 33 each, 99 in all. GodTierWeeks must be above zero.
    /// </summary>
    private static List<long> WeeksOf(Schedule schedule) =>
        [.. Enumerable.Repeat(schedule.GodTier.Runs / schedule.GodTierWeeks, schedule.GodTierWeeks)];
}
