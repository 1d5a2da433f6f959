using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;
using static Tumbrix.Events.SeasonsTemplateSpawner.TemplateType;

namespace Tumbrix.Events;

/// <summary>The running season: its time and the bar of the next tier, over a tab of rewards and one of missions.</summary>
public sealed class SeasonsScreen : Component
{
    public const float HeadHeight = 598;

    private const int RewardsTab = 0,
        MissionsTab = 1;

    private const float SecondsToWaiting = 0.6f;

    [Inject]
    private ISeasonsManager m_SeasonsManager = null!;

    [Inject]
    private IDailyBonusManager m_DailyBonusManager = null!;

    [Inject]
    private UIFrame m_UiFrame = null!;

    private FeaturePage m_Page = null!;
    private SeasonProgressBar m_ProgressBar = null!;
    private Chip m_EarlyAccessIndicator = null!;
    private RewardsTabNotification m_RewardsNotification = null!;
    private SeasonScreenRewardContentController m_Rewards = null!;
    private Scroll m_Missions = null!;
    private Node m_RoomForTooltip = null!;
    private DailyBonusWidget m_DailyBonus = null!;
    private readonly List<SeasonsScreenMissionsContainerController> m_Lists = [];

    protected override void Build(Builder b)
    {
        b.FeaturePage(out m_Page, screen: null, "season", "", BuildTabs, HeadHeight, tabs: ["Kit_Rewards", "Kit_Missions"], head: BuildHead)
            .With<SeasonsLookSelector>(x => x.IsInTwoLines = true)
            .Use(out m_RewardsNotification, x => x.Tab = m_Page.Tabs[RewardsTab]);
        m_Page.PutHeroAside();
        m_Page.Tabs.SetPages(m_Rewards, m_Missions.Parent!);
        m_Page.Tabs.Select(MissionsTab);
    }

    private void BuildHead(Builder b) =>
        b.Ornament(SeasonPassBackground)
            .Piece(out m_ProgressBar, x => x.ReceivesPoints = true, size: new(580, 66), at: new(FeatureFrame.Margin, -388), pin: Align.TopLeft)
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
                c.Child(out m_RoomForTooltip, room => room.Size(0, RewardsTabNotification.TooltipOverhang)).Use(out m_DailyBonus);
                foreach (var type in Enum.GetValues<SeasonMissionsContainerType>())
                {
                    c.Use<SeasonsScreenMissionsContainerController>(out var list, x => x.Type = type, type.ToString());
                    m_Lists.Add(list);
                }
            });

    protected override void OnCreate()
    {
        m_Page.Timer.Format = FormatStyle.TwoFromDayToSecond;
        m_Page.OnInfo(() => m_UiFrame.Open<SeasonInfoScreen>(new SeasonInfoScreenProperties(withContinueButton: false)));
        m_Page.Tabs.Changed += OnTab;
        m_DailyBonus.Opened += () => ShowWhatWaits(SecondsToWaiting);
        m_Rewards.RememberProgress();
        m_SeasonsManager.OnPlayerJoinedEvent.Listen(this, m_Rewards.ResetLastShownTier);
    }

    protected override void OnEnable()
    {
        m_SeasonsManager.OnMissionClaimed.Listen(WhileOn, RefreshBadges);
        m_SeasonsManager.OnMissionCompleted.Listen(WhileOn, RefreshBadges);
        m_SeasonsManager.OnMissionsRotated.Listen(WhileOn, RefreshBadges);
        // Those that were finished have paid by themselves, and nothing flies to the bar.
        m_SeasonsManager.OnMissionsRotated.Listen(WhileOn, m_ProgressBar.Init);
        m_SeasonsManager.SeasonShown();
        m_Page.Timer.CountDown(() => m_SeasonsManager.RemainingTime);
        m_ProgressBar.Init();
        Tween.Later(0.01f, () => ShowWhatWaits(), owner: this);
        RefreshBadges();
    }

    protected override void OnLateUpdate() => m_EarlyAccessIndicator.Active = m_SeasonsManager.IsEarlyAccess;

    protected override void OnDisable() => m_Page.Tabs.Select(MissionsTab);

    public void MoveToNextTab()
    {
        m_Page.Tabs.Select(m_Page.Tabs.Selected == RewardsTab ? MissionsTab : RewardsTab);
        RefreshBadges();
    }

    private void OnTab(int tab)
    {
        RefreshBadges();
        if (tab == MissionsTab)
            ShowWhatWaits();
    }

    /// <summary>The day's chest and missions stand at the top. A longer one that is done would wait below, unseen.</summary>
    private void ShowWhatWaits(float duration = 0)
    {
        if (m_Page.Tabs.Selected != MissionsTab)
            return;
        if (!m_DailyBonusManager.IsClaimAvailable && m_Lists.Find(list => list.HasClaimable) is { Type: not SeasonMissionsContainerType.Daily } list)
            Run(m_Missions.FocusToWithAnimation(list, duration));
        else
            m_Missions.Offset = default;
    }

    /// <summary>The closed tab tells what waits in it.</summary>
    private void RefreshBadges()
    {
        bool showsRewards = m_Page.Tabs.Selected == RewardsTab;
        int waiting = m_SeasonsManager.CountClaimableMissions() + (m_DailyBonusManager.IsClaimAvailable ? 1 : 0);
        m_Page.Tabs[MissionsTab].Badge.Show(showsRewards ? waiting : 0);
        m_RewardsNotification.RefreshNotification(isHidden: showsRewards);
        m_RoomForTooltip.Active = m_RewardsNotification.PointsAtTab;
    }
}
