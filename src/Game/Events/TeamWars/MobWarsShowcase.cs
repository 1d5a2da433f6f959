/*
 * Feeds the war's data manager with an invented answer of the server and opens a screen on it, so
 * that each screen can be looked at without a real war. Build lays out the buttons, and most of
 * them go through Open, which replaces the whole war before it shows the screen. OnStart does the
 * same for the main screen and then adds a duel with its widget.
 */
using BackendHttp;
using Tumbrix.Battle;
using Tumbrix.Shell;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>A made-up war, with a button for each of its screens and widgets.</summary>
[Showcase("war", Services = typeof(Services))]
public sealed class MobWarsShowcase : Component
{
    public sealed class Services() : Trial(MobWarsInstaller.InstallFeature);

    [Inject]
    private MobWarsDataManager m_Data = null!;

    [Inject]
    private MobWarsDuelsManager m_Duels = null!;

    [Inject]
    private RivalsGenerator m_Rivals = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    protected override void Build(Builder b) =>
        b.Canvas(c =>
            c.Column(
                w =>
                {
                    // Built inactive, it stays hidden until OnStart shows it over a running duel.
                    w.Use<DuelWidget>(x => x.Active = false);
                    Option(w, "Main", () => Open<MobWarsMainScreen>(MobWarsStatus.RUNNING_WITH_PLAYER));
                    Option(w, "Results", () => Open<MobWarsResultsScreen>(MobWarsStatus.FINISHED));
                    Option(w, "Choose", () => Open<MobWarsJoinScreen>(MobWarsStatus.NOT_STARTED));
                    Option(w, "Duel", () => Open<MobWarsDuelMatchmakingScreen>(MobWarsStatus.RUNNING_WITH_PLAYER));
                    // This one keeps the war and the duel as they are, and only queues a win of
                    // the rival for the widgets to tell.
                    Option(w, "Rival moves", () => m_Data.AddRivalWinToNotify());
                },
                gap: 70
            )
        );

    protected override void OnStart()
    {
        // The war has to be there before the duel starts, because Open clears the data first.
        Open<MobWarsMainScreen>(MobWarsStatus.RUNNING_WITH_PLAYER);
        m_Duels.StartDuel(m_Rivals.GetRandomRival(generic: false));
        // The widget was built inactive, so the search has to include inactive ones.
        Below<DuelWidget>(inactive: true)!.Show();
    }

    private static void Option(Builder b, string caption, Action action)
    {
        b.Button(out var button, caption: caption);
        button.OnClick(action);
    }

    private void Open<T>(MobWarsStatus status)
        where T : UIScreenBase
    {
        // Each sample has the same EventId, so the state left by the sample before is cleared
        // before the new status arrives.
        m_Data.ClearData();
        m_Data.UpdateData(
            new()
            {
                EventId = "sample",
                EventStatus = status,
                SecondsUntilStart = status == MobWarsStatus.NOT_STARTED ? 9000 : 0,
                SecondsUntilEnd = 120_000,
                TeamBlue = Team(1_243_000),
                TeamRed = Team(1_060_000),
                PointConfig = new()
                {
                    BaseWinPoints = 100,
                    BaseLossPoints = 10,
                    MaxTierMultiplier = 5,
                },
                PlayerData = new()
                {
                    PlayerTeam = MobWarsPlayerTeam.TEAM_BLUE,
                    TotalWins = 3,
                    PlayerData = new() { PositionInRanking = 128, Points = 360 },
                },
            }
        );
        m_Frame.Open<T>(new MobWarsScreenProperties(null));
    }

    /// <summary>
    /// Gives a team twenty contributors with falling points: of 1,243,000 points the first gets
    /// 1,243,000 / 129 = 9635 and the twentieth 1,243,000 / 300 = 4143.
    /// </summary>
    private MobWarsTeamData Team(int points)
    {
        var team = new MobWarsTeamData
        {
            TotalPoints = points,
            TotalPlayers = 8400,
            TotalWins = points / 150,
        };
        for (int place = 1; place <= 20; place++)
        {
            var rival = m_Rivals.GetRandomRival(generic: false);
            team.TopContributors.Add(
                new()
                {
                    UserId = rival.UserId,
                    DisplayName = rival.Name,
                    AvatarId = rival.AvatarId,
                    PositionInRanking = place,
                    Points = points / (120 + 9 * place),
                }
            );
        }
        return team;
    }
}
