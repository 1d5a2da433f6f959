using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>The way from the settings to the invitations, with a "!" when friends have joined.</summary>
public sealed class SettingsInviteFriendsButton : Component
{
    [Inject]
    private InviteFriendsManager m_Manager = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    private Button m_Friends = null!;
    private NotificationBadge m_Notification = null!;

    protected override void Build(Builder b) =>
        b.Size(800, 120)
            .Button(out m_Friends, "neutral", Localization.GetTranslation("InviteFriends_Title"), "icons/friends", size: new(800, 120))
            .Badge(out m_Notification);

    protected override void OnCreate() =>
        m_Friends.OnClick(() =>
        {
            m_Notification.HideNotification();
            m_Frame.Open<InviteFriendsPopup>(new InviteFriendsPopupProperties(showEnterCode: true));
        });

    protected override void OnEnable()
    {
        m_Friends.Active = m_Manager.FeatureEnabled;
        m_Notification.Show(m_Manager.FeatureEnabled && m_Manager.NeedsToShowNotification);
    }
}
