namespace Tumbrix.Social;

/// <summary>Remote record of invitations.</summary>
public sealed class InviteFriendsConfig
{
    public bool CanInvite;

    /// <summary>The level from which a friend's code may be entered.</summary>
    public int MinLevelsToClaimCode = 10;
}
