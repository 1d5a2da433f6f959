/*
 * Debug commands that raise the count of invited friends and let a code be entered, through
 * InviteFriendsManager.
 */
namespace Tumbrix.Social;

public sealed class InviteFriendsCheats(InviteFriendsManager friends)
{
    public int Invites { get; set; } = 3;

    public void AddInvite() => friends.AddCheatInvites(1);

    public void AddInvites() => friends.AddCheatInvites(Invites);

    public void AllowClaim() => friends.SetCheatCanClaim();
}
