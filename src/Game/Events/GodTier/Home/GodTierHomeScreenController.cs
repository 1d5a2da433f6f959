using BackendHttp;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Events;

/// <summary>A member's upper floor of the home page: how the ranking around him has changed since he last looked.</summary>
public sealed class GodTierHomeScreenController : Component, IGodTierHomeScreen
{
    [Inject]
    private IGodTierManager m_GodTier = null!;

    private FeaturePage m_Page = null!;
    private GodTierAnimatedLeaderboardController m_Leaderboard = null!;
    private Button m_Ranking = null!,
        m_Down = null!;
    private GodTierProgressData? m_Shown;
    private bool m_IsOpen;

    protected override void Build(Builder b) =>
        b.GodPage(out m_Page, null, c =>
            c.Child("Widget", w => w.Fill().Flex(1, 1).Use(out m_Leaderboard).Button(out m_Ranking, "bare"))
                .ActionButton(out m_Down, "GodTier_ToBase", "icons/home")
        );

    protected override void OnCreate()
    {
        m_Ranking.Rect.Fill();
        m_Ranking.OnClick(() =>
            Above<NavBarScreensController>()?.SelectScreen(ENavBarButton.ChampionsLeague, false, ChampionsLeagueScreen.TabState.GodTier)
        );
        m_Down.Parent!.Get<Row>()!.Pad = new(0, 30, 0, 30);
    }

    protected override void OnEnable() => this.ComeFrom(0, 600);

    protected override void OnDisable() => m_IsOpen = false;

    /// <summary>A reply that comes while he looks is played as well.</summary>
    protected override void OnUpdate()
    {
        if (!m_IsOpen || m_Shown == m_GodTier.WeekProgress || m_Leaderboard.IsAnimating)
            return;
        OnOpening();
        OnOpened();
    }

    public void SetNavigationVisibility(bool isGodTierEventRunning, Action onDownButtonClicked)
    {
        m_Leaderboard.Active = isGodTierEventRunning;
        m_Down.OnClick(onDownButtonClicked);
    }

    public void OnOpening()
    {
        m_IsOpen = m_Ranking.Enabled = false;
        m_Shown = m_GodTier.WeekProgress;
        // The time is that of the week, not of the season.
        m_Page.Title.Value = Localization.GetFormattedTranslation("GodTier_WeeklyResult_Week", m_GodTier.CurrentWeekIndex + 1);
        m_Page.Timer.CountDown(() => m_GodTier.WeekRemainingTime, m_GodTier.SyncIfNeeded);
        m_Leaderboard.RefreshView(m_GodTier.PrevWeekProgress?.ParticipantData ?? new(), m_Shown?.ParticipantData ?? new());
    }

    public void OnOpened()
    {
        m_IsOpen = m_Ranking.Enabled = true;
        m_Leaderboard.TriggerAnimation(OnShown);
    }

    /// <summary>A reply that has come meanwhile was not seen yet.</summary>
    private void OnShown()
    {
        if (m_Shown == m_GodTier.WeekProgress)
            m_GodTier.MarkProgressAsShown();
    }
}
