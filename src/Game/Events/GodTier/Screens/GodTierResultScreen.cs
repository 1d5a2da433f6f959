/*
 * Walks the player through his results as one coroutine. First come the weeks, then, if the season
 * is over, the podium and his own place; each step waits for its button's controller to report
 * that it is finished. Which controller a button gets decides where the results are acknowledged:
 * under the week while the season runs, under the season once it has ended.
 */
using BackendHttp;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The player's finished weeks, and at the season's end its podium. The last button acknowledges it all to the server.</summary>
public sealed class GodTierResultScreen : UIScreen
{
    [Inject]
    private IGodTierManager m_GodTier = null!;

    [Inject]
    private PlayerProfileManager m_Profiles = null!;

    private Column m_WeekResult = null!,
        m_SeasonResult = null!;
    private GodTierWeeksRecap m_WeeksRecap = null!;
    private GodTierPodiumController m_Podium = null!;
    private GodTierWeekResultElement m_Season = null!;
    private Button m_Continue = null!,
        m_Ok = null!;

    protected override void Build(Builder b) =>
        b.GodPage(out _, this, c =>
            c.Column(out m_WeekResult, w => w.Flex(1, 1).Use(out m_WeeksRecap, x => x.WithLabels = false), gap: 20, align: Align.Top)
                .Column(out m_SeasonResult, s => s.Flex(1, 1).Label("title", "GodTier_SeasonResult").Use(out m_Podium).Use(out m_Season), gap: 40)
                .ActionButton(out m_Continue, "OK_Button")
                .ActionButton(out m_Ok, "OK_Button")
        );

    protected override void OnOpening() => Run(ShowResults(m_GodTier.IsEventFinished));

    private IEnumerator<Wait> ShowResults(bool isEventFinished)
    {
        ShowStep(isSeason: false);
        ShowWeekResults();
        m_Continue.Caption = Localization.GetTranslation(isEventFinished ? "OK_Button" : "GodTier_StartNextWeek");
        // In a season that was over at opening, this button just leads on, and the acknowledgement
        // is left to the second one.
        yield return Press(
            m_Continue,
            isEventFinished ? new OneClickAsyncButtonController() : new GodTierAckButtonController(m_GodTier, m_Continue, isSeason: false)
        );
        // Asks the manager again rather than the parameter: the season may end while the player
        // looks at his week. The week's controller then finishes without claiming, and the
        // season's step follows.
        if (m_GodTier.IsEventFinished)
        {
            ShowStep(isSeason: true);
            ShowSeasonResult(m_GodTier.EventResult);
            yield return Press(m_Ok, new GodTierAckButtonController(m_GodTier, m_Ok, isSeason: true));
        }
        UI_Close();
    }

    private static Wait Press(Button button, AsyncButtonControllerBase controller)
    {
        controller.Init(button);
        // Polls the controller, so a failed claim keeps the coroutine waiting until a later press
        // finishes it.
        return Wait.Until(() => controller.Finished);
    }

    private void ShowStep(bool isSeason)
    {
        // The button's parent is switched, not just the button, so that its place goes with it.
        m_WeekResult.Active = m_Continue.Parent!.Active = !isSeason;
        m_SeasonResult.Active = m_Ok.Parent!.Active = isSeason;
    }

    private void ShowWeekResults()
    {
        var weeks = m_GodTier.WeekRecapDatas;
        // -1 if no week is finished, and then no week is animated. It is a position in the list
        // but is compared with WeekIndex below, so the list must hold the weeks in order from 0.
        int last = weeks.FindLastIndex(week => week.WeekStatus == WeekStatus.FINISHED);
        m_WeeksRecap.ShowWithAnimation(weeks, last);
        foreach (var week in weeks.Where(week => week.WeekStatus != WeekStatus.NONE))
            Create<GodTierWeekResultElement>(m_WeekResult).Show(m_Profiles.PlayerProfile, week, canAnimate: week.WeekIndex == last);
        // Weeks that are still to come keep their places, so that the page shows the whole season from the first week on.
        for (int i = weeks.FindLastIndex(week => week.WeekStatus != WeekStatus.NONE) + 1; i < m_GodTier.TotalWeeks; i++)
            Create<GodTierWeekResultElement>(m_WeekResult).ShowToCome(i);
    }

    private void ShowSeasonResult(GodTierProgressData? season)
    {
        m_Podium.Show(season?.TopData?.TopPlayers ?? [], willAnimate: true);
        Sound.Post("win", this);
        var own = season?.ParticipantData?.UserData;
        // One who has no entry in the season sees the podium alone.
        m_Season.Active = own is not null;
        // The season's badge goes on a clone, so the profile itself is unchanged.
        if (own is not null)
            m_Season.ShowSeason(m_Profiles.PlayerProfile.CloneWithBadge(BadgeData.From(own.Badge)), own.PositionInRanking, own.Points);
    }
}
