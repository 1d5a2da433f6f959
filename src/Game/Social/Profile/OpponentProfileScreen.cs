/*
 * Shows another player's profile from data that the caller has already fetched. OnOpening fills
 * the head, the league table and the attack row from the properties, and begins on the league tab;
 * the achievements are filled when their tab is selected. The attack row holds either a price
 * button, which hands the player to PaidAttacks, or a countdown that closes the screen at its end.
 */
using BackendHttp;
using Tumbrix.Battle;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Social;

public sealed class OpponentProfileScreenProperties(TbxPlayerData player, bool showAttackButton, DateTime inPeaceUntil = default)
    : ScreenPropertiesBase
{
    public TbxPlayerData TbxPlayerData => player;
    public bool ShowAttackButton => showAttackButton;
    /// <summary>
    /// Read only when the cooldown data forbids an attack. A caller with such a player has to pass
    /// it, since the default is the earliest DateTime and leaves no time to count down.
    /// </summary>
    public DateTime InPeaceUntil => inPeaceUntil;
}

/// <summary>Another player: who he is, where he stands in his league, and what an attack on his base costs.</summary>
public sealed class OpponentProfileScreen : UIScreen<OpponentProfileScreenProperties>
{
    /// <summary>
    /// These are positions: they must match the order of the tab titles in Build and of the pages
    /// given to SetPages.
    /// </summary>
    private const int LeaderboardTab = 0,
        AchievementsTab = 1;
    /// <summary>
    /// Price and affordability are both asked for this type, so the two shown on the button belong
    /// together.
    /// </summary>
    private const TruePvpAttackType Attack = TruePvpAttackType.DirectAttack;

    [Inject]
    private PaidAttacks m_Attacks = null!;

    [Inject]
    private AchievementsManager m_AchievementsManager = null!;

    [Inject]
    private ILeagueRanks m_Leagues = null!;

    private FeaturePage m_Page = null!;
    private Portrait m_Portrait = null!;
    private NameTag m_UserName = null!;
    private Row m_AttackSection = null!;
    private PriceButton m_Attack = null!;
    private TimerChip m_Cooldown = null!;
    private CurrentLeagueView m_Leaderboard = null!;
    private AchievementsScreen m_Achievements = null!;

    protected override void Build(Builder b) =>
        b.FeaturePage(
            out m_Page,
            this,
            "profile",
            "",
            c => c.Use(out m_Leaderboard).Use(out m_Achievements),
            ProfileHead.Height,
            tabs: ["League_Leaderboard", "Profile_OwnAchievements"],
            head: BuildHead
        );

    protected override void OnCreated()
    {
        m_Page.MoveHeroAside();
        m_Page.Tabs.SetPages(m_Leaderboard, m_Achievements);
        m_Page.Tabs.Changed += OnTab;
        m_Cooldown.Format = FormatStyle.ThreeFromWeekToSecond;
        m_Cooldown.LateFrom = TimeSpan.Zero;
        // Connected once, but the properties are read at the tap, so it attacks the player of the
        // current opening.
        m_Attack.Clicked += () => m_Attacks.Attack(Properties!.TbxPlayerData);
    }

    protected override void OnOpening()
    {
        var player = Properties!.TbxPlayerData;
        // Absent league or player data is replaced by an empty object, so the screen still opens,
        // with whatever defaults that object has.
        var league = player.ChampionsLeagueData ?? new();
        var profile = UserProfile.CreateFromPlayerData(player.PlayerData ?? new(), isPlayer: false);
        m_Portrait.Show(profile.AvatarData);
        m_UserName.Show(profile);
        m_Page.Hero.Sprite = m_Leagues.GetBigIcon(league.LeagueId);
        m_Page.Tabs[AchievementsTab].Active = m_AchievementsManager.IsFeatureEnabled;
        // Each opening starts on the league tab, even if the achievements were open when the
        // screen was last closed.
        m_Page.Tabs.Select(LeaderboardTab);
        // The table is joined from three parts in order of rank: with two players ahead and three
        // behind, he is third of six. Without an entry of his own the list stays empty, even if
        // neighbours were sent.
        m_Leaderboard.Init(
            league.PlayerData,
            league.PlayerData is { } him ? [.. league.AheadPlayers, him, .. league.BehindPlayers] : [],
            Properties.ShowAttackButton
        );
        ShowAttack(player.CooldownData);
    }

    private void BuildHead(Builder b) =>
        b.ProfilePicture(out m_Portrait)
            .Piece(
                out m_UserName,
                x =>
                {
                    x.TextStyle = "name-member";
                    x.TextSize = 64;
                },
                new(440, 110),
                ProfileHead.NamePlace,
                Align.TopLeft
            )
            .Row(
                out m_AttackSection,
                r => r.Image("icons/attack", size: new(96)).PriceButton(out m_Attack).TimerChip(out m_Cooldown),
                gap: 18,
                align: Align.Left,
                size: new(440, 110),
                at: ProfileHead.NamePlace - new Vector2(0, 124),
                pin: Align.TopLeft
            );

    /// <summary>
    /// The league page needs nothing here, as OnOpening has filled it already.
    /// </summary>
    private void OnTab(int tab)
    {
        if (tab == AchievementsTab)
            m_Achievements.Init();
    }

    /// <summary>When the pause after a fight ends, what is shown of him is old, and the screen closes.</summary>
    private void ShowAttack(TbxPvpCooldownData? cooldown)
    {
        // Missing cooldown data, or a missing flag in it, counts as allowed.
        bool isAllowed = cooldown?.StandardAttacksAllowed ?? true;
        m_AttackSection.Active = Properties!.ShowAttackButton;
        // Button and countdown exclude each other; both are set each time, so nothing remains from
        // the player shown before.
        m_Attack.Active = isAllowed;
        m_Attack.ShowCoins(m_Attacks.GetAttackCost(Attack), m_Attacks.CanAfford(Attack));
        m_Cooldown.Active = !isAllowed;
        // The remaining time is worked out from the clock at each call: with peace until 12:00, a
        // call at 11:45 gives 15 minutes. A stored span would not shrink.
        if (!isAllowed)
            m_Cooldown.CountDown(() => Properties.InPeaceUntil - Time.Utc, finished: UI_Close);
    }
}
