/*
 * Switches the tab between the waiting view and the ranking, and opens the screens that need an
 * answer. Each update compares the manager's present state with what was last drawn and redraws on
 * a difference, so no event has to be subscribed to. The same update opens the invitation or the
 * results when the frame is clear.
 */
using BackendHttp;
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>The third tab of the league's page: what is to come, or the week's ranking. It follows every reply of the server.</summary>
public sealed class GodTierTabViewSelector : Component
{
    [Inject]
    private IGodTierManager m_GodTier = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private Column m_Anticipation = null!;
    private TimerChip m_Start = null!;
    private Text m_Weeks = null!,
        m_HowToGetAnInvite = null!;
    private GodTierLeaderboardTabController m_League = null!;
    /// <summary>
    /// What was last drawn; Show stores it, and OnUpdate compares it with Face.
    /// </summary>
    private (bool Waits, GodTierProgressData? Week) m_Shown;

    /// <summary>
    /// An invited player still sees the waiting view, even when the anticipation time is over.
    /// </summary>
    private (bool Waits, GodTierProgressData? Week) Face => (m_GodTier.IsInAnticipationTime || m_GodTier.IsUserInvitedToJoin, m_GodTier.WeekProgress);

    protected override void Build(Builder b) =>
        b.Fill()
            .Use(out m_League)
            .Column(
                out m_Anticipation,
                c =>
                    c.Label("title", "GodTier_Anticipation_Title")
                        .Piece(out m_Start, x => (x.Height, x.TextStyle) = (96, "heading"))
                        .Fact(out m_Weeks, "icons/clock")
                        .Fact(out m_HowToGetAnInvite, "icons/mail"),
                gap: 44
            );

    protected override void OnEnable()
    {
        Show();
        // Asked after Show, which decides whether the ranking is the visible one.
        if (m_League.Active)
            m_GodTier.OnTabLeaderboardShown();
    }

    protected override void OnUpdate()
    {
        if (m_Shown != Face)
            Show();
        if (!m_Frame.IsClear)
            return;
        // The invitation goes before results. As this is polled, the state must have changed by
        // the time a screen closes, or the screen opens again.
        if (m_GodTier.IsUserInvitedToJoin)
            m_Frame.Open<GodTierJoinScreen>();
        else if (m_GodTier.AreResultsAvailable)
            m_Frame.Open<GodTierResultScreen>();
    }

    private void Show()
    {
        m_Shown = Face;
        m_Anticipation.Active = m_Shown.Waits;
        // Switched on before its Show is called, so it has taken over the page's head by then.
        m_League.Active = !m_Shown.Waits;
        if (m_League.Active)
        {
            m_League.Show();
            return;
        }
        m_Start.Format = FormatStyle.TwoFromWeekToSecond;
        m_Start.LateFrom = TimeSpan.Zero;
        // The manager's sync goes along as the timer's callback; a reply that changes the state is
        // then picked up by OnUpdate.
        m_Start.CountDown(() => m_GodTier.EventAnticipationTime, m_GodTier.SyncIfNeeded);
        m_Weeks.Value = Localization.GetFormattedTranslation("GodTier_Anticipation_Weeks", m_GodTier.TotalWeeks);
        m_HowToGetAnInvite.Value = Localization.GetFormattedTranslation(
            "GodTier_Anticipation_Invite",
            NumberAbbreviation.Abbreviate(m_GodTier.TotalInvitedPlayers, 1, 10)
        );
    }
}
