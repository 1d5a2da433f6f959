/*
 * Puts the season's countdown and SeasonProgressBar in the head, over a rewards tab and a missions
 * tab. OnCreate wires the handlers, and OnEnable brings time, early access chip and bar up to date
 * each time the page appears. Tab changes, claimed missions and MoveToNextTab all end in
 * RefreshByTab, which keeps the badge, the tooltip and the room made for it in step.
 * SeasonsScreenSelector decides when the page is active and forwards a repeated tap on the menu
 * button to MoveToNextTab.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;
using static Tumbrix.Events.SeasonsTemplateSpawner.TemplateType;

namespace Tumbrix.Events;

/// <summary>The running season: its time and the bar of the next tier, over a tab of rewards and one of missions.</summary>
public sealed class SeasonsScreen : Component
{
    public const float HeadHeight = 598;

    /// <summary>
    /// These indices must match the order of the tab names and of the pages given to SetPages in
    /// Build.
    /// </summary>
    private const int RewardsTab = 0,
        MissionsTab = 1;

    [Inject]
    private ISeasonsManager m_SeasonsManager = null!;

    [Inject]
    private UIFrame m_UiFrame = null!;

    private FeaturePage m_Page = null!;
    private SeasonProgressBar m_ProgressBar = null!;
    private Chip m_EarlyAccessIndicator = null!;
    private RewardsTabNotification m_RewardsNotification = null!;
    private SeasonScreenRewardContentController m_Rewards = null!;
    private Scroll m_Missions = null!;
    private Node m_RoomForTooltip = null!;

    protected override void Build(Builder b)
    {
        // The order of the chain matters: the page has to exist before the notification can take
        // its rewards tab, and BuildTabs must have set m_Rewards and m_Missions before SetPages
        // uses them.
        b.FeaturePage(out m_Page, screen: null, "season", "", BuildTabs, HeadHeight, tabs: ["Kit_Rewards", "Kit_Missions"], head: BuildHead)
            .With<SeasonsLookSelector>()
            .Use(out m_RewardsNotification, x => x.Tab = m_Page.Tabs[RewardsTab]);
        m_Page.PutHeroAside();
        // The missions' page is the node around the scroll, so that node is handed over and not
        // the scroll itself.
        m_Page.Tabs.SetPages(m_Rewards, m_Missions.Parent!);
        m_Page.Tabs.Select(MissionsTab);
    }

    private void BuildHead(Builder b) =>
        b.Ornament(SeasonPassBackground)
            .Piece(out m_ProgressBar, x => x.ReceivesPoints = true, size: new(580, 66), at: new(FeatureFrame.Margin - 10, -388), pin: Align.TopLeft)
            .Piece(out AchievementInfoButton _, x => x.Sections = [EAchievementSections.Seasons], at: new(426, -256), pin: Align.TopLeft)
            .Chip(
                out m_EarlyAccessIndicator,
                "icons/season-pass",
                Localization.GetTranslation("Season_EarlyAccess"),
                new(-FeatureFrame.Margin, 116),
                Align.BottomRight
            );

    private void BuildTabs(Builder b) =>
        b.Use(out m_Rewards)
            .ScrollColumn(out m_Missions, c =>
            {
                // An empty strip as high as the tooltip's overhang. It stands first in the column,
                // so switching it on moves everything below it down by 24.
                c.Child(out m_RoomForTooltip, room => room.Size(0, RewardsTabNotification.TooltipOverhang)).Use<DailyBonusWidget>();
                // A new value of the enum gets its container without a change here.
                foreach (var type in Enum.GetValues<SeasonMissionsContainerType>())
                    c.Use<SeasonsScreenMissionsContainerController>(out _, x => x.Type = type, type.ToString());
            });

    protected override void OnCreate()
    {
        m_Page.Timer.Format = FormatStyle.TwoFromDayToSecond;
        m_Page.OnInfo(() => m_UiFrame.Open<SeasonInfoScreen>(new SeasonInfoScreenProperties(withContinueButton: false)));
        m_Page.Tabs.Changed += _ => RefreshByTab();
        m_Rewards.RememberProgress();
        m_SeasonsManager.OnPlayerJoinedEvent.Listen(this, m_Rewards.ResetLastShownTier);
    }

    protected override void OnEnable()
    {
        // A claimed mission can bring enough points for the next tier, which adds one to the count
        // on the rewards tab.
        m_SeasonsManager.OnMissionClaimed.Listen(WhileOn, RefreshByTab);
        m_SeasonsManager.SeasonShown();
        m_Page.Timer.CountDown(() => m_SeasonsManager.RemainingTime);
        m_EarlyAccessIndicator.Active = m_SeasonsManager.IsEarlyAccess;
        // Sets the bar straight to the player's present points, without a glide from what it
        // showed before.
        m_ProgressBar.Init();
        RefreshByTab();
    }

    /// <summary>
    /// Leaves the page on the missions, so that it opens there the next time.
    /// </summary>
    protected override void OnDisable() => m_Page.Tabs.Select(MissionsTab);

    public void MoveToNextTab()
    {
        // With two tabs, the next one is the other one: 0 leads to 1, and 1 back to 0.
        m_Page.Tabs.Select(m_Page.Tabs.Selected == RewardsTab ? MissionsTab : RewardsTab);
        RefreshByTab();
    }

    private void RefreshByTab()
    {
        // On the rewards tab the count is forced to 0, which also turns the tooltip off. This has
        // to run before the next line, since PointsAtTab reads the tooltip's state that it has
        // just set.
        m_RewardsNotification.RefreshNotification(isHidden: m_Page.Tabs.Selected == RewardsTab);
        m_RoomForTooltip.Active = m_RewardsNotification.PointsAtTab;
    }
}
