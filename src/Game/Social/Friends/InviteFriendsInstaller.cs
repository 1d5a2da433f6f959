/*
 * Registers the server's side of invitations, the manager that works on it, bound eagerly, and the
 * debug page.
 */
using Tumbrix.Core;

namespace Tumbrix.Social;

/// <summary>Friends' codes and their rewards.</summary>
public sealed class InviteFriendsInstaller : Installer
{
    public override void Install(Bindings b)
    {
        b.Bind<InviteFriendsBackend>();
        b.Bind<InviteFriendsManager>().Interfaces().Self().Eager();
        b.BindDebugPage<InviteFriendsCheats>();
    }
}
