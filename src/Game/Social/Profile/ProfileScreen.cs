/*
 * Puts the player's picture and name editor above two tabs, achievements and avatars. Build
 * creates the parts, OnCreated ties the tabs to their pages, and OnOpening picks the first tab and
 * fills it on each opening. The name editor decides what the back key does: during an edit the
 * screen can't be dismissed and OnBackKey cancels the edit instead. Closing the screen in the
 * middle of an edit saves the name.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>The player's own profile: his picture and name, his medals, and the avatars to choose from.</summary>
public sealed class ProfileScreen : UIScreen
{
    private const int AchievementsTab = 0,
        AvatarsTab = 1;

    [Inject]
    private PlayerProfileManager m_Profiles = null!;

    [Inject]
    private AchievementsManager m_AchievementsManager = null!;

    [Inject]
    private CustomizationManager m_Customization = null!;

    private FeaturePage m_Page = null!;
    private Portrait m_Portrait = null!;
    private PlayerProfileNameEditor m_NameEditor = null!;
    private AchievementsScreen m_Achievements = null!;
    private AvatarSelection m_Avatars = null!;

    /// <summary>While he types his name, the back key only takes that back.</summary>
    public override bool MayBeDismissed => !m_NameEditor.IsEditing;

    protected override void Build(Builder b) =>
        b.FeaturePage(
            out m_Page,
            this,
            "profile",
            "",
            c => c.Use(out m_Achievements).Use(out m_Avatars),
            ProfileHead.Height,
            tabs: ["Profile_Achievements", "Profile_Avatars"],
            head: BuildHead
        );

    protected override void OnCreated()
    {
        m_Page.MoveHeroAside();
        m_Page.Tabs.SetPages(m_Achievements, m_Avatars);
        m_Page.Tabs.Changed += OnTab;
    }

    protected override void OnOpening()
    {
        bool hasAchievements = m_AchievementsManager.IsFeatureEnabled;
        m_Page.Tabs[AchievementsTab].Locked = !hasAchievements;
        // The badge is set before OnTab runs below, because OnTab hides it again if the avatars
        // come first.
        m_Page.Tabs[AvatarsTab].Badge.Show(m_Customization.GetNonNotifiedUnlockedAvatar().Count);
        m_Page.Tabs.Select(hasAchievements ? AchievementsTab : AvatarsTab);
        if (hasAchievements)
            m_Achievements.Init();
        // Called by hand, so that the first tab is set up whether or not Select raises Changed.
        OnTab(m_Page.Tabs.Selected);
        m_Profiles.OnPlayerProfileDataUpdated.Listen(WhileOn, ShowPicture, now: true);
    }

    protected override void OnClosing()
    {
        m_NameEditor.ExitEditMode();
        // Until now the new avatars count as not notified, even if their badge was already hidden.
        m_Customization.MarkAvatarsAsNotified();
    }

    protected internal override void OnBackKey() => m_NameEditor.CancelEdit();

    private void BuildHead(Builder b) => b.ProfilePicture(out m_Portrait).Piece(out m_NameEditor, at: ProfileHead.NamePlace, pin: Align.TopLeft);

    private void OnTab(int tab)
    {
        if (tab != AvatarsTab)
            return;
        m_Page.Tabs[AvatarsTab].Badge.HideNotification();
        m_Avatars.Init();
    }

    private void ShowPicture()
    {
        // The old sprite is kept for comparison, so an update that changes only the name doesn't
        // make the picture pop.
        var before = m_Portrait.Picture.Sprite;
        m_Portrait.Show(m_Profiles.PlayerProfile.AvatarData);
        if (before != m_Portrait.Picture.Sprite)
            m_Portrait.PopUp();
    }
}
