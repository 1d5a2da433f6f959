/*
 * Puts a tile among the settings that opens the invitation popup. The manager holds the state:
 * when its OnNews fires, Refresh reads from it whether the tile is active and whether the badge
 * shows.
 */
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>The way from the settings to the invitations, with a "!" while friends have joined unseen.</summary>
public sealed class SettingsInviteFriendsButton : Component
{
    [Inject]
    private InviteFriendsManager m_Manager = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private Button m_Friends = null!;
    private NotificationBadge m_Notification = null!;

    protected override void Build(Builder b) =>
        b.Size(SettingsTiles.Size.X, SettingsTiles.Size.Y)
            .SettingsTile(out m_Friends, "Friends", "icons/friends", "mint", "InviteFriends_Title")
            .Badge(out m_Notification);

    protected override void OnCreate()
    {
        m_Friends.OnClick(() => m_Frame.Open<InviteFriendsPopup>(new InviteFriendsPopupProperties(showEnterCode: true)));
        // Listening with now: true asks for a first Refresh at once, so that the tile does not
        // wait for news to get its state.
        m_Manager.OnNews.Listen(this, Refresh, now: true);
    }

    private void Refresh()
    {
        Active = m_Manager.FeatureEnabled;
        m_Notification.Show(m_Manager.NeedsToShowNotification);
    }
}
