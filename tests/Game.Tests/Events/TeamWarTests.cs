/*
 * Checks the team war rules against a headless game whose clock the tests move by hand. The duel
 * tests feed a server answer from War into the data manager, play through the duels manager, and
 * read the outcome back from the data manager that both share. StartDuel has to come before any
 * move, since it first brings a running war with the player in it and then opens the duel. Each
 * test gets its own instance and so its own game, which Dispose ends.
 */
using BackendHttp;
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Progression;
using Tumbrix.Shell;
using static BackendHttp.MobWarsStatus;
using static Tumbrix.Events.EEventUpdateResult;

namespace Tumbrix.Tests;

public sealed class TeamWarTests : IDisposable
{
    private readonly Headless m_Run = Headless.Start(seed: 1);
    private readonly FakeClock m_Clock = new();
    private readonly Instantiator m_Services;

    /// <summary>
    /// The fake clock must replace the registered one, or the jumps in time below would not reach
    /// the war services.
    /// </summary>
    public TeamWarTests() =>
        m_Services = m_Run.Use(
            new Trial(b =>
            {
                b.Instance<IDateTimeProvider>(m_Clock).Replaces();
                MobWarsInstaller.InstallFeature(b);
            })
        );

    private MobWarsDataManager Data => m_Services.Resolve<MobWarsDataManager>();
    private MobWarsDuelsManager Duels => m_Services.Resolve<MobWarsDuelsManager>();

    public void Dispose() => m_Run.Dispose();

    /// <summary>
    /// A war joined but not yet collected outlives an answer with another id or none
    /// (SkipToCollect), so its reward is not lost. Once collected, the same finished war is
    /// skipped, and only a different one clears the data.
    /// </summary>
    [Theory]
    [InlineData(EEventState.Joined, "next", NOT_STARTED, SkipToCollect)]
    [InlineData(EEventState.WaitForFinish, "next", NOT_STARTED, SkipToCollect)]
    [InlineData(EEventState.Finished, null, NO_EVENT, SkipToCollect)]
    [InlineData(EEventState.Collected, "next", NOT_STARTED, ClearAndUpdate)]
    [InlineData(EEventState.Collected, "war", FINISHED, SkipUpdate)]
    [InlineData(EEventState.Collected, null, NO_EVENT, SkipUpdate)]
    [InlineData(EEventState.Joined, "war", NO_EVENT, ClearAndUpdate)]
    [InlineData(EEventState.Joined, "war", RUNNING_WITHOUT_PLAYER, SkipByJoinRetry)]
    [InlineData(EEventState.Joined, "war", RUNNING_WITH_PLAYER, SkipByJoinRetry)]
    [InlineData(EEventState.NoJoined, "war", FINISHED, ClearAndUpdate)]
    [InlineData(EEventState.WaitForFinish, "war", FINISHED, UpdateFormServer)]
    public void An_answer_never_costs_a_war_or_brings_it_twice(EEventState state, string? id, MobWarsStatus status, EEventUpdateResult expected) =>
        Assert.Equal(
            expected,
            MobWarsDataValidator.GetDataStatus(
                new()
                {
                    EventId = "war",
                    State = state,
                    PlayerTeam = ETeam.Red,
                },
                new() { EventId = id, EventStatus = status }
            )
        );

    /// <summary>
    /// With 6 wins the tier stops at 5, so a win brings 100 + 5 * 10 = 150 points and a loss 10 + 5
    /// * 2 = 20. A draw, 0:0 or 1:1, pays like a loss.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 20)]
    [InlineData(2, 1, 150)]
    [InlineData(1, 1, 20)]
    [InlineData(0, 9, 20)]
    public void A_duel_that_ends_by_time_counts_the_moves_that_wait_once(int player, int rival, int points)
    {
        StartDuel(wins: 6);
        for (int i = 0; i < player; i++)
        {
            Duels.AddMove();
            Duels.NotifyPlayerMoves();
        }
        Data.DuelData.RivalWinsToNotify = rival;

        Duels.FinishDuelByTime();
        // A bar that was still playing them reports too late.
        Duels.AddDuelWins(player, rival, 5);
        Duels.FinishDuelByTime();

        Assert.Equal(points, Assert.Single(Data.DuelResults).Points);
    }

    [Fact]
    public void Moves_count_from_the_brick_that_earns_them_though_the_bar_never_came_to_show_them()
    {
        StartDuel();
        Data.BotData.WinChances = [];
        // The first move costs 500 bricks and the second 900, so 1399 stop one short of it. The
        // next 91 complete it and leave 90 of 900 for the third, hence 2.1.
        Duels.AddBricks(500 + 900 - 1);
        Duels.AddBricks(1 + 90);
        Assert.Equal((2, 2.1f), (Data.DuelData.CurrentMoves, Duels.MovesOfSite));

        Duels.FinishDuelByTime();
        Assert.Equal((2, true), (Data.DuelData.PlayerWins, Assert.Single(Data.DuelResults).Result));
    }

    [Fact]
    public void A_duel_that_the_player_left_ahead_counts_when_he_comes_back_after_the_war()
    {
        StartDuel();
        Data.BotData.WinChances = [];
        Duels.AddMove();
        Duels.NotifyPlayerMoves();

        // The war has 90,000 seconds left, which is 25 hours, so after three days it is over and
        // Tick has to settle the open duel.
        m_Clock.Now += TimeSpan.FromDays(3);
        m_Services.Resolve<MobWarsManager>().Tick();

        Assert.Equal((EEventState.WaitForFinish, 1), (Data.State, Data.MobWarsEventData.PlayerWins));
    }

    [Fact]
    public void Points_stay_as_counted_here_until_the_server_has_the_duel()
    {
        StartDuel();
        Duels.AddDuelWins(0, 0, 5);

        // This answer still says 0 wins, yet the local win and its 100 + 10 points stay. The
        // server's figures replace them only after CheckDuelIds has been given the duel's id.
        Data.UpdateData(War(RUNNING_WITH_PLAYER));
        Assert.Equal((110, 1), (Data.MobWarsEventData.PlayerPoints, Data.MobWarsEventData.PlayerWins));

        Data.CheckDuelIds([Data.DuelData.DuelId!]);
        Data.UpdateData(War(RUNNING_WITH_PLAYER, wins: 4));
        Assert.Equal(4, Data.MobWarsEventData.PlayerWins);
    }

    [Fact]
    public void The_rival_is_no_faster_for_being_watched()
    {
        StartDuel();
        var bot = new MobWarsDuelBot(new() { MinTimePerMatch = 0.1f, MaxTimePerMatch = 1.9f }, Data, m_Clock);
        // A chance of 2 is above certainty, so each match scores. Times of 0.1 to 1.9 minutes
        // average one minute, about 60 matches in the hour; a new draw at each poll would favour
        // short times and raise the count.
        Data.BotData.WinChances = [2];

        for (int second = 0; second < 3600; second++, m_Clock.Now += TimeSpan.FromSeconds(1))
            bot.UpdateBotMatches();

        Assert.InRange(Data.DuelData.RivalWinsToNotify, 45, 75);
    }

    /// <summary>
    /// War gives points to blue alone, so blue wins and 6000 coins become 12,000. The second round
    /// repeats the finished war, which is skipped once collected.
    /// </summary>
    [Theory]
    [InlineData(MobWarsPlayerTeam.TEAM_RED, 6000)]
    [InlineData(MobWarsPlayerTeam.TEAM_BLUE, 12_000)]
    [InlineData(MobWarsPlayerTeam.NO_TEAM, 0)]
    public void Rewards_come_once_doubled_for_the_winner_and_not_without_a_team(MobWarsPlayerTeam team, int coins)
    {
        var player = m_Services.Resolve<Tumbrix.Progression.PlayerData>();
        int before = player.Coins;
        Data.UpdateData(War(FINISHED, wins: 2, team));

        m_Services.Resolve<MobWarsManager>().CollectRewards();
        Data.UpdateData(War(FINISHED, wins: 2, team));
        m_Services.Resolve<MobWarsManager>().CollectRewards();

        Assert.Equal(coins, player.Coins - before);
    }

    /// <summary>
    /// Below a million the number is written out and keeps a trailing space. 1.25 becomes 1.2, and
    /// empty decimals are dropped, as in 3 B.
    /// </summary>
    [Theory]
    [InlineData(999_999, 1, "999,999 ")]
    [InlineData(1_234_567, 2, "1.23 M")]
    [InlineData(1_250_000, 1, "1.2 M")]
    [InlineData(3_000_000_000, 2, "3 B")]
    public void A_teams_points_are_shortened_from_a_million(long points, int decimals, string text) =>
        Assert.Equal(text, MobWarsTeamDetail.Abbreviate(points, decimals));

    private static MobWarsData War(MobWarsStatus status, int wins = 0, MobWarsPlayerTeam team = MobWarsPlayerTeam.TEAM_RED) =>
        new()
        {
            EventId = "war",
            EventStatus = status,
            SecondsUntilEnd = 90_000,
            TeamBlue = new() { TotalPoints = 9000 },
            PlayerData = new()
            {
                PlayerTeam = team,
                TotalWins = wins,
                PlayerData = new() { PositionInRanking = 250 },
            },
            PointConfig = new()
            {
                BaseWinPoints = 100,
                WinTierMultiplier = 10,
                BaseLossPoints = 10,
                LossTierMultiplier = 2,
                MaxTierMultiplier = 5,
            },
        };

    private void StartDuel(int wins = 0)
    {
        Data.UpdateData(War(RUNNING_WITH_PLAYER, wins));
        Duels.StartDuel(UserProfile.CreateFromPlayerData(new(), false));
    }
}
