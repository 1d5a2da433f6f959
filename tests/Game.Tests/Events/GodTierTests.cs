/*
 * Covers the weekly ranking season: which earlier ranking is remembered, what the recap shows, and
 * which rows the animation and the leaderboard tab pick. Season builds a server answer for a given
 * week and place, and Ranking fills it with thirty players, one of them the user "me". The data
 * manager tests feed such answers in one after another, while the row tests hand rankings straight
 * to the static helpers.
 */
using BackendHttp;
using Tumbrix.Events;

namespace Tumbrix.Tests;

public sealed class GodTierTests
{
    private readonly FakeClock m_Clock = new();

    [Fact]
    public void The_ranking_last_seen_is_kept_until_it_was_played_or_the_week_changes()
    {
        var data = new GodTierDataManager(m_Clock);
        // Reads the remembered place, not the current one. The second answer, with place 9, leaves
        // it at 12 until UpdatePrevProgress takes it over; an answer for another week replaces it
        // at once.
        int Seen() => data.Week!.PrevProgressData!.ParticipantData!.UserData!.PositionInRanking;

        data.UpdateData(Season(week: 0, position: 12));
        data.UpdateData(Season(week: 0, position: 9));
        Assert.Equal(12, Seen());
        data.UpdatePrevProgress();
        Assert.Equal(9, Seen());
        data.UpdateData(Season(week: 1, position: 4));
        Assert.Equal(4, Seen());
    }

    [Fact]
    public void The_recap_tells_past_present_and_future_and_the_weeks_end_asks_for_news()
    {
        var data = new GodTierDataManager(m_Clock);
        data.UpdateData(Season(week: 1, position: 9));

        // The running week began 100 seconds ago and ends in 300, so its progress is 100 / 400 =
        // 0.25. The week before takes place 17 from FinishedWeeks, and the one to come has no
        // place, shown as -1.
        Assert.Equal(
            [(WeekStatus.FINISHED, 1f, 17), (WeekStatus.RUNNING, 0.25f, 9), (WeekStatus.NONE, 0f, -1)],
            data.WeeksRecapData.Select(x => (x.WeekStatus, x.WeekProgressPercent, x.WeekPosition))
        );
        Assert.False(data.DidStateFinished);
        m_Clock.Now += TimeSpan.FromSeconds(300);
        Assert.True(data.DidStateFinished);

        // An answer with nothing but the finished status does not take the player out of the
        // joined state.
        data.UpdateData(new() { Status = GodTierStatus.FINISHED });
        Assert.Equal(GodTierState.JOINED, data.State);
    }

    /// <summary>
    /// Five rows are centred on the player and pushed back inside the list at its ends, so place 2
    /// gives 1 to 5. For a climb from 12 to 9 the windows 10 to 14 and 7 to 11 are joined into 7 to
    /// 14.
    /// </summary>
    [Theory]
    [InlineData(11, 11, 9, 13)]
    [InlineData(2, 2, 1, 5)]
    [InlineData(29, 29, 26, 30)]
    [InlineData(12, 9, 7, 14)]
    public void The_moving_rows_are_those_around_the_player_before_and_after(int from, int to, int first, int last)
    {
        var rows = GodTierProgressAnimationDatasBuilder.CreateAnimationDatas("me", Ranking(from), Ranking(to), 5);

        Assert.Equal(Enumerable.Range(first, last - first + 1), rows.Select(row => row.PreviousProgress.Position));
        Assert.All(rows, row => Assert.Equal(row.CurrentProgress.Position - first, row.CurrentProgress.AnimationIndex));
        // A climb from 12 to 9 moves four rows: the player, and the three players overtaken, who
        // each drop by one.
        Assert.Equal(from == to ? 0 : from - to + 1, rows.Count(row => row.HasAnimation));
    }

    /// <summary>
    /// Place 4 would reach into the top three, so the window slides down to 4 to 8. A player in
    /// second place is not listed, and four rows remain.
    /// </summary>
    [Theory]
    [InlineData(8, "6 7 8 9 10")]
    [InlineData(4, "4 5 6 7 8")]
    [InlineData(2, "4 5 6 7")]
    public void The_tab_lists_nobody_of_the_podium(int position, string places) =>
        Assert.Equal(
            places,
            string.Join(' ', GodTierLeaderboardTabController.Neighbourhood(Ranking(position), 3).Select(row => row.PositionInRanking))
        );

    private static GodTierParticipantData Ranking(int own)
    {
        // The others keep their ids wherever the player stands, so two rankings can be matched row
        // by row: id 9 is at place 9 when the player is 12th and at place 10 when the player is
        // 9th.
        var all = Enumerable
            .Range(1, 30)
            .Select(place => new PlayerData { PositionInRanking = place, UserId = place == own ? "me" : $"{(place > own ? place - 1 : place)}" })
            .ToList();
        return new()
        {
            AheadPlayers = all[..(own - 1)],
            UserData = all[own - 1],
            BehindPlayers = all[own..],
        };
    }

    private static GodTierData Season(int week, int position) =>
        new()
        {
            Status = GodTierStatus.JOINED,
            Configuration = new(),
            SeasonData = new()
            {
                Id = "season",
                TotalWeeks = 3,
                TimingData = new() { EndDeltaSeconds = -9000 },
            },
            CurWeek = new()
            {
                WeekNum = week,
                Status = WeekStatus.RUNNING,
                TimingData = new() { StartDeltaSeconds = 100, EndDeltaSeconds = -300 },
                ProgressData = new() { ParticipantData = Ranking(position) },
            },
            FinishedWeeks = week > 0 ? [new() { Participated = true, Position = 17 }] : [],
        };
}
