using BackendHttp;

namespace Tumbrix.Server;

/// <summary>Fifty players around the same stars. Who is first moves up, among fifty others.</summary>
internal static class Leagues
{
    private const int RivalCount = 49,
        MostAbreast = 5,
        MostBetween = 10,
        MeanGap = 20,
        StarsBetweenNews = 300,
        GrowthDays = 30,
        StarsAtOnce = 5,
        PlayersBelow = 5200;

    /// <summary>What brings stars at once: a building of the base, or a card's new level.</summary>
    private static readonly int[] s_Prizes = [10, 10, 10, 3, 4, 5, 6, 7, 8, 9];

    public sealed class State
    {
        /// <summary>Stars and moment at which the player came into this league.</summary>
        public int League,
            EntryStars,
            Stars;
        public long EntryTime;

        /// <summary>
        /// Up to then his rivals' stars rose by fives and side by side, a star or two apart, as servers once counted them.
        /// In a new league that is its beginning.
        /// </summary>
        public long InStepUntil;
        public bool IsPromoted;

        /// <summary>From then on his rivals stand still: he has won, and must find himself in first place when he fetches his promotion.</summary>
        public long PromotionTime;
    }

    public static ChampionsLeagueSyncResp Sync(State state, ChampionsLeagueRequestData? request, Account account, Moment at)
    {
        var ranking = See(state, request, account, at);
        if (!state.IsPromoted && ranking.Position == 1 && HasPromotion(state, at))
            (state.IsPromoted, state.PromotionTime) = (true, at.Now);
        return new() { Data = Data(state, ranking, request, at), Enabled = true };
    }

    /// <summary>Takes a promotion. The answer never promises another one: the game would wait for it to end.</summary>
    public static ChampionsLeagueAckResp Ack(State state, ChampionsLeagueRequestData? request, Account account, Moment at)
    {
        if (state.IsPromoted)
        {
            state.League++;
            state.EntryTime = 0;
            state.IsPromoted = false;
        }
        return new() { Data = Data(state, See(state, request, account, at), request, at), Enabled = true };
    }

    /// <summary>
    /// The group of a player, whoever he is, as it stands around him. Where rivals would stand close, some of those above him are bunched, a few
    /// stars apart, and stay close: his league has news for him when he has passed several, and not after each battle.
    /// </summary>
    public static Ranking Group(State state, PlayerData player, Moment at)
    {
        long now = state.IsPromoted ? Math.Min(state.PromotionTime, at.Now) : at.Now,
            inStepUntil = state.InStepUntil == 0 ? now : Math.Min(state.InStepUntil, now);
        var rivals = RivalsAt(now);
        double done = Done(rivals),
            doneInStep = Done(RivalsAt(inStepUntil));
        var entries = new List<PlayerData>();
        int spread = 1 + at.Schedule.LeagueGapGrowth * state.League,
            abreast = Math.Clamp(StarsBetweenNews / (MeanGap * spread), 1, MostAbreast),
            above = state.EntryStars,
            below = state.EntryStars;
        for (int i = 0; i < RivalCount; i++)
        {
            bool isAhead = i < at.Schedule.LeagueAhead;
            int start = isAhead ? above += Ahead(i) : below = Math.Max(0, below - Gap(i));
            entries.Add(at.Players.Entry(rivals.Id(i), start + Won(i, isAhead ? i - i % abreast : i)));
        }
        return new(entries, player);

        Rivals RivalsAt(long time) =>
            Rivals.At($"league:{player.UserId}:{state.League}", state.EntryTime, state.EntryTime + GrowthDays * 86400, time);
        // They all came here when he did, and are busiest in their first hours.
        static double Done(Rivals rivals)
        {
            double days = rivals.Elapsed * GrowthDays;
            return 1.5 * Math.Log(1 + 24 * days) + days;
        }
        int Won(int place, int pacemaker)
        {
            double speed = rivals.Speed(pacemaker);
            int inStep = (int)(speed * doneInStep + Dice.Roll(rivals.EventId, pacemaker, "phase"));
            return StarsAtOnce * inStep + Prizes(place, StarsAtOnce * speed * (done - doneInStep));
        }
        // Each of them wins others, and each at another moment of the time that it takes him.
        int Prizes(int place, double worth)
        {
            int stars = 0;
            for (int i = 0; ; i++)
            {
                int prize = s_Prizes[(int)(s_Prizes.Length * Dice.Roll(rivals.EventId, place, $"prize{i}"))];
                if (worth <= stars + prize * Dice.Roll(rivals.EventId, place, $"moment{i}"))
                    return stars;
                stars += prize;
            }
        }
        int Gap(int place) => (10 + (int)(21 * rivals.Level(place))) * spread;
        int Ahead(int place) =>
            place % abreast > 0
                ? 1 + (int)((state.InStepUntil > state.EntryTime ? 2 : MostBetween) * rivals.Level(place))
                : Enumerable.Range(place, Math.Min(abreast, at.Schedule.LeagueAhead - place)).Sum(Gap);
    }

    private static Ranking See(State state, ChampionsLeagueRequestData? request, Account account, Moment at)
    {
        state.Stars = Math.Max(0, request?.PlayerScore ?? 0);
        state.EntryTime = at.Began(state.EntryTime);
        if (state.EntryTime == 0)
        {
            state.League = Math.Max(state.League, Math.Min(request?.KnownLeague ?? 0, at.Settings.Leagues - 1));
            (state.EntryTime, state.InStepUntil) = (at.Now, at.Now);
            state.EntryStars = state.Stars;
        }
        else
            state.InStepUntil = state.InStepUntil == 0 ? at.Now : at.Began(state.InStepUntil);
        return Group(state, account.Entry(state.Stars), at);
    }

    private static bool HasPromotion(State state, Moment at) => state.League < at.Settings.Leagues - 1;

    private static ChampionsLeagueData Data(State state, Ranking ranking, ChampionsLeagueRequestData? request, Moment at) =>
        new()
        {
            LeagueData = new()
            {
                LeagueId = state.League,
                HasPromotion = HasPromotion(state, at),
                PromotionPoints = ranking.All[ranking.Position == 1 ? 1 : 0].Points + 1,
                NumParticipants = ranking.All.Count,
            },
            UserData = ranking.All[ranking.Position - 1],
            TopPlayers = ranking.Top(request?.MaxTopScores ?? 0),
            AheadPlayers = ranking.Ahead(request?.MaxAheadScores ?? 0),
            BehindPlayers = ranking.Behind(request?.MaxBehindScores ?? 0),
            UsersPerLevel =
            [
                .. Enumerable.Range(0, at.Settings.Leagues).Select(x => Math.Max(ranking.All.Count, (int)(PlayersBelow * Math.Pow(0.58, x)))),
            ],
            State = state.IsPromoted ? ChampionsLeagueUserState.PROMOTED : ChampionsLeagueUserState.RUNNING,
        };
}
