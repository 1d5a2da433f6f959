/*
 * Adds two cheat invites and syncs the invitations once at start, then opens the invitation popup
 * on any update that finds the feature enabled and no popup on top.
 */
using Tumbrix.Core;
using Tumbrix.UI;

namespace Tumbrix.Social;

[PlayerShowcase("friends", "day-14")]
public sealed class InviteFriendsShowcase : Component
{
    [Inject]
    private InviteFriendsManager m_Friends = null!;

    [Inject]
    private UIFrame m_Frame = null!;

    protected override void OnStart()
    {
        m_Friends.AddCheatInvites(2);
        m_Friends.SyncInvitations();
    }

    protected override void OnUpdate()
    {
        if (m_Friends.FeatureEnabled && m_Frame.GetTopPopup() is null)
            m_Frame.Open<InviteFriendsPopup>(new InviteFriendsPopupProperties(showEnterCode: true));
    }
}
