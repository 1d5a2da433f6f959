using BackendHttp;

namespace Tumbrix.Server.Tests;

public class EventTests
{
    /// <summary>Friday, 1 May 2026, 20:00: a race begins.</summary>
    private const long RaceStart = 1777665600;

    private static readonly SimulatedPlayers s_Players = new(8);

    private readonly Account m_Account = new()
    {
        Id = "me",
        Created = 0,
        InviteCode = "ABCDEF",
    };
    private long m_Now = RaceStart;
    private ServerSettings m_Settings = new();

    private Moment At => new(m_Settings, s_Players, m_Now);

    [Fact]
    public void Dice_fall_the_same_everywhere() => Assert.Equal(0.79137427, Dice.Roll("a"), 8);

    [Fact]
    public void Friends_come_in_time_though_the_account_was_made_on_a_clock_that_was_ahead()
    {
        var state = new Invitations.State();
        var account = m_Account with { Created = m_Now + 365 * 86400 };
        Assert.Equal(0, Invitations.Simulated(state, account, At));
        m_Now += 5 * 86400;
        Assert.Equal(1, Invitations.Simulated(state, account, At));
    }

    [Fact]
    public void Who_joins_a_race_late_meets_rivals_who_set_out_with_him()
    {
        var state = new Races.State();
        m_Now = RaceStart + 86400;
        Races.Join(state, new() { Category = PiggyRaceCategory.PRO }, m_Account, At);
        m_Now += 10;
        Assert.Equal(50, Field().Count(player => player.Points == 0));
        m_Now += 7200;
        Assert.Contains(Field(), player => player.Points > 0);

        List<PlayerData> Field() => [.. Races.Sync(state, new(), m_Account, At).OrderedPlayers];
    }

    [Fact]
    public void A_joined_race_stays_until_it_is_closed()
    {
        var state = new Races.State();
        m_Now = RaceStart - 3600;
        Assert.Equal((PiggyRaceStatus.EVENT_NOT_STARTED, 3600), (Sync().Status, Sync().SecondsUntilStart));
        Assert.Equal(PiggyRaceStatus.EVENT_NOT_STARTED, Races.Join(state, new(), m_Account, At).Status);
        m_Now = RaceStart;
        Assert.Equal(PiggyRaceStatus.RUNNING_WITHOUT_PLAYER, Sync().Status);
        var joined = Races.Join(state, new() { Category = PiggyRaceCategory.PRO, NextRaceType = PiggyRaceType.SPACE }, m_Account, At);
        Assert.Equal((PiggyRaceStatus.MATCHMAKING, 10, 1), (joined.Status, joined.SecondsUntilAutofill, joined.OrderedPlayers.Count));

        m_Now += 10;
        var running = Sync(points: 700);
        Assert.Equal(
            (PiggyRaceStatus.RUNNING_WITH_PLAYER, 50, 1, 700),
            (running.Status, running.OrderedPlayers.Count, running.Player!.PositionInRanking, running.Player.Points)
        );
        Assert.Equal(700, Sync(points: 3).Player!.Points);
        Assert.Equal((10, -96 * 3600 + 10), (running.TimingData!.StartDeltaSeconds, running.TimingData.EndDeltaSeconds));

        // The next one is announced already.
        m_Now = RaceStart + 7 * 86400 - 3600;
        Assert.Equal((PiggyRaceStatus.FINISHED, PiggyRaceType.SPACE), (Sync().Status, Sync().Type));
        Assert.InRange(Sync().OrderedPlayers[0].Points, 44_000, 130_000);
        var closed = Races.End(state, new() { RaceId = (int)RaceStart }, m_Account, At);
        Assert.Equal((PiggyRaceStatus.EVENT_NOT_STARTED, RaceStart + 7 * 86400), (closed.Status, closed.RaceId));

        m_Now += 3600;
        Races.Join(state, new(), m_Account, At);
        Assert.Equal(PiggyRaceStatus.NO_EVENT, Races.End(state, new(), m_Account, At).Status);
        Assert.Equal(PiggyRaceStatus.NO_EVENT, Races.Join(state, new(), m_Account, At).Status);

        PiggyRaceData Sync(int points = 0) => Races.Sync(state, new() { RaceId = (int)RaceStart, CurrentRaceBricks = points }, m_Account, At);
    }

    [Fact]
    public void Duels_are_won_on_both_sides_from_a_wars_first_hours_on()
    {
        m_Now = 547200 + 2936 * 604800L + 3 * 3600;
        var war = Wars.Sync(new(), new(), m_Account, At).Data!;
        Assert.InRange(war.TeamRed!.TotalWins, 20, 200);
        Assert.InRange(war.TeamBlue!.TotalWins, 20, 200);
    }

    [Fact]
    public void A_duel_counts_once_and_for_its_own_war()
    {
        var state = new Wars.State();
        m_Now = 547200 + 2936 * 604800L;
        var duels = new MobWarsSyncReq
        {
            DuelResults =
            [
                new()
                {
                    EventId = $"war-{m_Now}",
                    DuelId = "a",
                    Result = true,
                    DuelTier = 9,
                },
                new()
                {
                    EventId = "war-1",
                    DuelId = "b",
                    Result = true,
                },
            ],
        };
        Assert.Equal(["b"], Wars.Sync(state, duels, m_Account, At).AckedDuelIds);
        var joined = Wars.Join(state, new() { EventId = $"war-{m_Now}", JoinedBlue = true }, m_Account, At);
        Assert.Equal((MobWarsStatus.RUNNING_WITH_PLAYER, MobWarsPlayerTeam.TEAM_BLUE), (joined.EventStatus, joined.PlayerData!.PlayerTeam));
        for (int i = 0; i < 2; i++)
        {
            var answer = Wars.Sync(state, duels, m_Account, At);
            Assert.Equal(["a", "b"], answer.AckedDuelIds);
            Assert.Equal(
                (150, 1, 1),
                (answer.Data!.PlayerData!.PlayerData!.Points, answer.Data.PlayerData.TotalWins, answer.Data.PlayerData.PlayerData.PositionInRanking)
            );
            Assert.Equal((501, 500), (answer.Data.TeamBlue!.TotalPlayers, answer.Data.TeamRed!.TotalPlayers));
        }
        m_Now += 60 * 3600;
        Assert.Equal(MobWarsStatus.FINISHED, Wars.Join(state, new(), m_Account, At).EventStatus);
        var over = Wars.End(state, state.Joined!.Id, m_Account, At);
        Assert.Equal((MobWarsStatus.NO_EVENT, null, 501), (over.EventStatus, over.EventId, over.PlayerData!.PlayerData!.PositionInRanking));
    }

    [Fact]
    public void Who_signed_up_and_was_offline_for_the_whole_war_gets_its_true_result()
    {
        var state = new Wars.State();
        m_Now = 547200 + 2936 * 604800L;
        string id = $"war-{m_Now}";
        var duels = new MobWarsSyncReq { DuelResults = [new() { EventId = id, DuelId = "a" }] };
        m_Now += 100 * 3600;
        Assert.Empty(Wars.Sync(state, duels, m_Account, At).AckedDuelIds);
        var war = Wars.Join(state, new() { EventId = id }, m_Account, At);
        Assert.Equal((MobWarsStatus.FINISHED, id), (war.EventStatus, war.EventId));
        var player = Wars.Sync(state, duels, m_Account, At).Data!.PlayerData!.PlayerData!;
        Assert.Equal((10, 501), (player.Points, player.PositionInRanking));
        Wars.End(state, id, m_Account, At);
        Assert.NotEqual(id, Wars.Join(state, new() { EventId = id }, m_Account, At).EventId);
    }

    [Fact]
    public void Weeks_of_the_god_tier_wait_to_be_seen()
    {
        var state = new GodTier.State();
        var request = new GodTierRequestData
        {
            PlayerScore = 1000,
            MaxParticipantAheadScores = 5,
            MaxParticipantBehindScores = 5,
            MaxParticipantTopScores = 3,
        };
        long start = m_Now = 345600 + 587 * 35 * 86400L;
        string id = $"season-{start}";
        Assert.Equal(GodTierStatus.SPECTATOR, GodTier.Sync(state, request, m_Account, 7, At).Status);
        Assert.Equal(GodTierStatus.INVITED, GodTier.Sync(state, request, m_Account, 8, At).Status);
        Assert.Equal(GodTierStatus.DECLINED, GodTier.Join(state, new() { Data = request, SeasonId = id }, m_Account, 8, At).Status);
        Assert.Equal(
            GodTierStatus.JOINED,
            GodTier
                .Join(
                    state,
                    new()
                    {
                        Data = request,
                        SeasonId = id,
                        Accepted = true,
                    },
                    m_Account,
                    8,
                    At
                )
                .Status
        );

        request.PlayerScore = 10_000;
        m_Now += 14 * 86400 + 60;
        var back = GodTier.Sync(state, request, m_Account, 8, At);
        Assert.Equal((2, 1, WeekStatus.FINISHED), (back.FinishedWeeks.Count, back.CurWeek!.WeekNum, back.CurWeek.Status));
        Assert.Equal((1, 2), (back.FinishedWeeks[1].Position, back.FinishedWeeks[1].BadgeProgress!.After!.Counter));
        Assert.Equal(2, back.CurWeek.ProgressData!.ParticipantData!.UserData!.Badge!.Counter);
        var seen = GodTier.Ack(
            state,
            new()
            {
                Data = request,
                SeasonId = id,
                WeekNum = 1,
            },
            m_Account,
            8,
            At
        );
        Assert.Equal((2, WeekStatus.RUNNING), (seen.CurWeek!.WeekNum, seen.CurWeek.Status));

        m_Now = start + 28 * 86400;
        var over = GodTier.Sync(state, request, m_Account, 8, At);
        Assert.Equal((GodTierStatus.FINISHED, 3, 3), (over.Status, over.CurWeek!.WeekNum, over.SeasonData!.ProgressData!.TopData!.TopPlayers.Count));
        // Stars that he wins before he looks at the result are not in it.
        request.PlayerScore += 50;
        var own = GodTier.Sync(state, request, m_Account, 8, At).SeasonData!.ProgressData!.ParticipantData!.UserData!;
        Assert.Equal((over.FinishedWeeks[3].Position, over.FinishedWeeks[3].Score), (own.PositionInRanking, own.Points));
        var next = GodTier.Ack(
            state,
            new()
            {
                Data = request,
                SeasonId = id,
                WeekNum = 4,
            },
            m_Account,
            8,
            At
        );
        Assert.Equal((GodTierStatus.ANTICIPATION, $"season-{start + 35 * 86400}"), (next.Status, next.SeasonData!.Id));
        Assert.Null(next.CurWeek);
    }

    [Fact]
    public void The_first_of_a_league_moves_up_once()
    {
        var state = new Leagues.State();
        var request = new ChampionsLeagueRequestData
        {
            PlayerScore = 100,
            MaxAheadScores = 3,
            MaxBehindScores = 99,
        };
        var first = Leagues.Sync(state, request, m_Account, At).Data!;
        Assert.Equal((11, 3, 39), (first.UserData!.PositionInRanking, first.AheadPlayers.Count, first.BehindPlayers.Count));
        Assert.Equal([8, 9, 10], first.AheadPlayers.Select(x => x.PositionInRanking));
        Assert.InRange(first.AheadPlayers[2].Points, 150, 250);
        Assert.InRange(first.AheadPlayers[0].Points - first.AheadPlayers[2].Points, 6, 20);

        // Within an hour most of the others have moved on, none of them far, and others by other sums.
        m_Now += 3600;
        var stars = first.BehindPlayers.ToDictionary(x => x.UserId!, x => x.Points);
        first = Leagues.Sync(state, request, m_Account, At).Data!;
        var gains = first.BehindPlayers.ConvertAll(x => x.Points - stars[x.UserId!]);
        Assert.InRange(gains.Count(gain => gain > 0), 20, 35);
        Assert.InRange(gains.Max(), 10, 20);
        Assert.InRange(gains.Distinct().Count(), 6, 39);

        request.PlayerScore = first.LeagueData!.PromotionPoints;
        Assert.Equal(ChampionsLeagueUserState.PROMOTED, Leagues.Sync(state, request, m_Account, At).Data!.State);
        // He is away for weeks before he is shown his promotion.
        m_Now += 21 * 86400;
        Assert.Equal(1, Leagues.Sync(state, request, m_Account, At).Data!.UserData!.PositionInRanking);
        for (int i = 0; i < 2; i++)
        {
            var up = Leagues.Ack(state, request, m_Account, At).Data!;
            Assert.Equal((1, ChampionsLeagueUserState.RUNNING, 11), (up.LeagueData!.LeagueId, up.State, up.UserData!.PositionInRanking));
        }
        // The game remembers an old league; but an account that the server doesn't know begins where he was.
        request.KnownLeague = 4;
        Assert.Equal(1, Leagues.Sync(state, request, m_Account, At).Data!.LeagueData!.LeagueId);
        Assert.Equal(4, Leagues.Sync(new(), request, m_Account, At).Data!.LeagueData!.LeagueId);
        state.League = 9;
        request.PlayerScore = 9999;
        Assert.Equal(ChampionsLeagueUserState.RUNNING, Leagues.Sync(state, request, m_Account, At).Data!.State);
    }

    [Fact]
    public void A_league_that_an_older_server_counted_goes_on_from_where_it_stands()
    {
        var state = new Leagues.State { EntryStars = 100, EntryTime = m_Now - 5 * 86400 };
        var stood = Top();
        Assert.Equal([368, 367, 365, 363, 362], stood.Values.OrderDescending());
        m_Now += 10 * 86400;
        var gains = Top().Select(x => x.Value - stood[x.Key]).ToArray();
        Assert.All(gains, gain => Assert.InRange(gain, 30, 90));
        Assert.NotEqual(gains.Min(), gains.Max());

        Dictionary<string, int> Top() =>
            Leagues.Sync(state, new() { MaxTopScores = 5 }, m_Account, At).Data!.TopPlayers.ToDictionary(x => x.UserId!, x => (int)x.Points);
    }

    [Fact]
    public void Attacks_come_while_the_owner_is_away_and_an_opponent_stays_until_he_is_beaten()
    {
        var state = new Attacks.State();
        var unit = new TbxPvpUnit
        {
            Id = 3,
            Level = 10,
            OverallMaxUnlockedId = 5,
            OverallMaxAvailableLevel = 12,
        };
        var own = new TbxPvpPlayerData
        {
            DioramaProgress = new() { Index = 1 },
            TroopData = new()
            {
                Cannon = unit,
                Mob = unit,
                Champion = unit,
            },
            MaxAvailableEmoji = 4,
        };
        // The hour of a raid passes while he plays.
        m_Now -= m_Now % 28800 + 60;
        var first = Sync(new() { PlayerData = own });
        Assert.Empty(first.Data!.ReceivedAttacks);
        m_Now += 60;
        Assert.Empty(Sync(new()).Data!.ReceivedAttacks);
        m_Now += 19 * 28800;
        var attacks = Sync(new()).Data!.ReceivedAttacks;
        Assert.Equal(Enumerable.Range(0, 5).Select(x => m_Now - 28800 * (4 - x)), attacks.Select(x => x.CreatedAtUnix));
        Assert.All(attacks, x =>
            Assert.True(
                x.StolenBricks is >= 20 and < 200
                    && x.Emoji is >= 1 and <= 4
                    && x.TroopData!.Mob!.Id is 3 or 5
                    && x.TroopData.Mob.Level is >= 8 and <= 12
            )
        );

        string[] offered = Offered(first);
        foreach (var result in new[] { TbxPvpAttackResult.RETREATED, TbxPvpAttackResult.FAILED })
        {
            var lost = new TbxPvpBattleResult
            {
                AttackId = "lost",
                OpponentId = offered[0],
                Result = result,
            };
            Assert.Equal(offered, Offered(Sync(new() { BattleResults = [lost] })));
        }
        var battle = new TbxPvpBattleResult
        {
            AttackId = "x",
            OpponentId = offered[1],
            AssociatedAttackId = attacks[0].Id,
        };
        for (int i = 0; i < 2; i++)
        {
            var after = Sync(
                new()
                {
                    BattleResults = [battle],
                    ReceivedAttackAcks =
                    [
                        new() { BattleId = attacks[0].Id },
                        new() { BattleId = attacks[1].Id, Result = TbxPvpAttackResult.DEFENDED_WITH_SHIELD },
                    ],
                }
            );
            Assert.Equal(["x"], after.AckedBattleResultIds);
            Assert.Equal(offered[2..], Offered(after)[..3]);
            Assert.Equal(
                [TbxPvpReceivedAttackStatus.REVENGED, TbxPvpReceivedAttackStatus.ACKED],
                after.Data!.ReceivedAttacks.Take(2).Select(x => x.Status)
            );
        }
        Assert.False(Attacks.Pause(state, offered[1], At).StandardAttacksAllowed);
        m_Now += 3600;
        Assert.True(Attacks.Pause(state, offered[1], At).StandardAttacksAllowed);

        TbxPvpSyncResp Sync(TbxPvpSyncReq request) => Attacks.Sync(state, request, m_Account, id => new() { PlayerData = s_Players.Entry(id) }, At);
        static string[] Offered(TbxPvpSyncResp answer) => [.. answer.Data!.FutureOpponents.Select(x => x.OpponentPlayerData!.PlayerData!.UserId!)];
    }

    /// <summary>The cards of those who are offered follow from the caller's own.</summary>
    [Fact]
    public void An_opponent_keeps_his_cards_for_the_second_try()
    {
        var state = new Attacks.State();
        var (rival, before) = Offer(card: 3);
        var lost = new TbxPvpBattleResult
        {
            AttackId = "lost",
            OpponentId = rival,
            Result = TbxPvpAttackResult.FAILED,
        };
        Assert.Equal((rival, before), Offer(card: 7, lost));
        Assert.Equal((rival, before), Offer(card: 8));
        var (next, cards) = Offer(card: 9, new TbxPvpBattleResult { AttackId = "won", OpponentId = rival });
        Assert.NotEqual(rival, next);
        Assert.Equal(9, cards);

        (string, int) Offer(int card, params TbxPvpBattleResult[] results)
        {
            var own = new TbxPvpPlayerData
            {
                TroopData = new()
                {
                    Mob = new() { Id = card, OverallMaxUnlockedId = card },
                },
            };
            var answer = Attacks.Sync(
                state,
                new() { PlayerData = own, BattleResults = [.. results] },
                m_Account,
                id => new() { PlayerData = s_Players.Entry(id), PvpPlayerData = Attacks.Base(state, id) },
                At
            );
            var first = answer.Data!.FutureOpponents[0].OpponentPlayerData!;
            return (first.PlayerData!.UserId!, first.PvpPlayerData!.TroopData!.Mob!.Id);
        }
    }

    [Fact]
    public void A_shield_blocks_one_attack_and_is_back_a_day_later()
    {
        var state = new Attacks.State();
        Attacks.Sync(state, new() { PlayerData = new() { Shields = 3 } }, m_Account, _ => new(), At);
        string shielded = Enumerable.Range(0, 99).Select(x => $"rival-{x}").First(x => Attacks.Base(state, x).Shields > 0);
        var attack = new TbxPvpBattleResult
        {
            AttackId = "x",
            OpponentId = shielded,
            Result = TbxPvpAttackResult.DEFENDED_WITH_SHIELD,
        };
        Attacks.Sync(state, new() { BattleResults = [attack] }, m_Account, _ => new(), At);
        m_Now += 86399;
        Attacks.Sync(state, new(), m_Account, _ => new(), At);
        Assert.Equal(0, Attacks.Base(state, shielded).Shields);
        m_Now++;
        Attacks.Sync(state, new(), m_Account, _ => new(), At);
        Assert.Equal(1, Attacks.Base(state, shielded).Shields);
    }

    [Fact]
    public void The_first_vote_holds()
    {
        var state = new Stories.State();
        m_Now = 345600 + 3000 * 604800L + 302400;
        Assert.False(Vote(11, 1));
        Assert.False(Vote(1, 3));
        Assert.True(Vote(1, 2));
        Assert.True(Vote(1, 2));
        Assert.False(Vote(1, 1));
        m_Now += 604800;
        var episodes = Stories.Sync(state, new() { Id = "story_1" }, At).StoryEvent!.Episodes;
        Assert.Equal((5001, 2), (episodes[0].TotalVotes, episodes[0].VotedOption));
        Assert.True(episodes[0].VoteTimingData!.EndDeltaSeconds > 0);
        Assert.True(episodes[1].VoteTimingData!.EndDeltaSeconds < 0);

        bool Vote(int episode, int option) =>
            Stories
                .Cast(
                    state,
                    new()
                    {
                        Id = "story_1",
                        EpisodeNumber = episode,
                        Option = option,
                    },
                    At
                )
                .Success;
    }

    [Fact]
    public void Points_never_fall()
    {
        m_Settings = new() { Schedule = Schedule.Demo };
        m_Now = 900 * 2_000_000L;
        var (races, wars, seasons, leagues) = (new Races.State(), new Wars.State(), new GodTier.State(), new Leagues.State());
        Races.Join(races, new() { Category = PiggyRaceCategory.PRO }, m_Account, At);
        Wars.Join(wars, new() { EventId = $"war-{m_Now}" }, m_Account, At);
        GodTier.Join(seasons, new() { SeasonId = $"season-{m_Now}", Accepted = true }, m_Account, 0, At);
        var before = new Dictionary<(int, string), long>();
        for (int minute = 0; minute <= 13; minute++, m_Now += 60)
        {
            Check(0, Races.Sync(races, new(), m_Account, At).OrderedPlayers);
            var war = Wars.Sync(wars, new(), m_Account, At).Data!;
            Grows((1, "red"), war.TeamRed!.TotalPoints);
            Grows((1, "blue"), war.TeamBlue!.TotalPoints);
            Check(2, GodTier.Sync(seasons, new() { MaxParticipantTopScores = 200 }, m_Account, 0, At).CurWeek!.ProgressData!.TopData!.TopPlayers);
            Check(3, Leagues.Sync(leagues, new() { MaxTopScores = 50 }, m_Account, At).Data!.TopPlayers);
        }

        void Check(int list, List<PlayerData> players)
        {
            Assert.Equal(players.Count, players.Select(x => x.UserId).Distinct().Count());
            foreach (var x in players)
                Grows((list, x.UserId!), x.Points);
        }

        void Grows((int, string) who, long points)
        {
            Assert.True(points >= before.GetValueOrDefault(who), $"{who}: {before.GetValueOrDefault(who)} to {points}");
            before[who] = points;
        }
    }
}
