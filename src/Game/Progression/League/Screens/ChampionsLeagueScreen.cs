/*
 * Switches one page between the player's neighbours, the list of all leagues and the god tier,
 * with a notice in place of the first two while no data is cached. Tab changes, menu actions and
 * new answers all end in Refresh, which works out the whole view from the selected tab and the
 * manager's cache. A tab to open on can be set beforehand; SetActive uses it once and then returns
 * to the leaderboard.
 */
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.UI;

namespace Tumbrix.Progression;

/// <summary>The league's page of the main menu: the player's neighbours, all leagues, and the god tier while that runs.</summary>
public sealed class ChampionsLeagueScreen
    : Component,
        INavBarScreenWithAlreadySelectedNotification,
        INavBarScreenWithFocus<ChampionsLeagueScreen.TabState>
{
    /// <summary>
    /// The values serve as indexes into the page's tabs, so their order must match the tab names
    /// given in Build.
    /// </summary>
    public enum TabState
    {
        Leaderboard = 0,
        WorldRanking = 1,
        GodTier = 2,
    }

    [Inject]
    private ChampionsLeagueManager m_League = null!;

    [Inject]
    private IGodTierManager m_GodTier = null!;

    [Inject]
    private ChampionsLeagueDefinitions m_Definitions = null!;

    private FeaturePage m_Page = null!;
    private LeagueBadge m_Badge = null!;
    private CurrentLeagueView m_Leaderboard = null!;
    private LeagueList m_World = null!;
    private Node m_GodTierRoom = null!,
        m_NoData = null!;
    private TabState m_DefaultTab;

    public bool IsReadyToBeShown => true;

    /// <summary>
    /// Has an effect only if set before SetActive(true), which reads and resets it.
    /// </summary>
    public TabState FocusOnOpening
    {
        set => m_DefaultTab = value;
    }

    /// <summary>
    /// The god tier has to stay the last tab, because leaving it out is done by counting one tab
    /// less.
    /// </summary>
    private int TabCount => m_GodTier.IsEventEnabled ? 3 : 2;

    protected override void Build(Builder b) =>
        b.FeaturePage(out m_Page, null, "league", "", BuildBody, tabs: ["League_Leaderboard", "League_World", "League_GodTier"], head: h =>
            h.Piece(out m_Badge, at: new(0, 212), pin: Align.Bottom)
                .Piece(
                    out AchievementInfoButton _,
                    x => (x.Sections, x.Scale) = ([EAchievementSections.ChampionsLeague], new(0.8f)),
                    at: new(-24, -24),
                    pin: Align.TopRight
                )
        );

    protected override void OnCreate() => m_Page.Tabs.Changed += _ => Refresh();

    protected override void OnEnable() => m_League.OnCacheUpdated.Listen(WhileOn, Refresh);

    public void SetActive(bool isActive)
    {
        Active = isActive;
        if (!isActive)
            return;
        m_Page.Tabs[(int)TabState.GodTier].Active = m_GodTier.IsEventEnabled;
        // A wish for the god tier without its event falls back to the leaderboard: 2 is not below
        // a count of 2, so 0 is selected.
        Select((int)m_DefaultTab < TabCount ? (int)m_DefaultTab : 0);
        m_DefaultTab = TabState.Leaderboard;
    }

    /// <summary>
    /// Another tap on the menu button moves one tab on and wraps round: 0, 1, 0 without the event,
    /// 0, 1, 2, 0 with it.
    /// </summary>
    public void OnSelectingScreenAlreadyShown() => Select((m_Page.Tabs.Selected + 1) % TabCount);

    private void BuildBody(Builder b) =>
        b.Use(out m_Leaderboard)
            .Use(out m_World)
            .Child(out m_NoData, c =>
                c.Fill().Flex(1, 1).Column(n => n.Image("icons/offline", size: new(220)).Label("note-light", "League_NoData"), gap: 30)
            )
            .Child(out m_GodTierRoom, c => c.Fill().Flex(1, 1));

    private void Select(int tab)
    {
        m_Page.Tabs.Select(tab);
        Refresh();
    }

    private void Refresh()
    {
        var tab = (TabState)m_Page.Tabs.Selected;
        bool hasData = m_League.IsDataReady();
        m_Badge.Show(tab == TabState.GodTier ? m_Definitions.GodTierRankConfig : m_League.GetLeagueRankConfig(m_League.PlayerLeagueTier), m_Page);
        // Of these four nodes exactly one is active for each tab, with or without data; a new tab
        // must keep that.
        m_Leaderboard.Active = hasData && tab == TabState.Leaderboard;
        m_World.Active = hasData && tab == TabState.WorldRanking;
        m_NoData.Active = !hasData && tab != TabState.GodTier;
        m_GodTierRoom.Active = tab == TabState.GodTier;
        // The god tier's view is created just when its room is shown and still empty, so later
        // refreshes do not add a second one. If there is no view yet, the next refresh tries
        // again.
        if (m_Leaderboard.Active)
            m_Leaderboard.Init(m_League.GetPlayerData(), m_League.GetOthersAroundPlayer(), showAttackButtons: true);
        else if (m_World.Active)
            m_World.UpdateView();
        else if (m_GodTierRoom is { Active: true, Children.Count: 0 } && m_GodTier.LeagueTab is { } view)
            Create(view, m_GodTierRoom);
    }
}
