/*
 * Opens the settings popup on a click and carries a badge, whose state is read from the friends
 * manager whenever the control is enabled.
 */
using Tumbrix.Social;

namespace Tumbrix.UI;

/// <summary>The way into the settings, with a "!" until one goes there while friends have joined unseen.</summary>
public sealed class SettingsMenuControl : Component
{
    [Inject]
    private UIFrame m_UIFrame = null!;

    [Inject]
    private InviteFriendsManager m_InviteFriends = null!;

    private Button m_SettingsButton = null!;
    private NotificationBadge m_Notification = null!;

    protected override void Build(Builder b) => b.Size(104, 104).Button(out m_SettingsButton, "square", icon: "icons/gear").Badge(out m_Notification);

    protected override void OnCreate() => m_SettingsButton.OnClick(OpenSettingsPopup);

    protected override void OnEnable() => m_Notification.Show(m_InviteFriends.NeedsToShowNotification);

    private void OpenSettingsPopup()
    {
        m_UIFrame.Open<SettingsPopup>();
        // Hides the mark only on this control; the next OnEnable asks the manager again and may
        // bring it back.
        m_Notification.Show(false);
    }
}
