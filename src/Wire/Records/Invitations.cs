/*
 * Syncs the state of a player's invitations and accepts another player's invite code. The sync
 * request tells which rewards were acknowledged, and both answers wrap the same InvitationData,
 * one with the state of the join reward and the other with the outcome of the code.
 */
using System.Text.Json.Serialization;

namespace BackendHttp;

public sealed class InvitationsSyncReq
{
    public bool AckedJoinReward;
    /// <summary>
    /// A high-water mark and not a list: a single number records how far the acknowledgements have
    /// come.
    /// </summary>
    public int HighestAckedInvitedPlayer;
}

public sealed class InvitationsSyncResp
{
    public InvitationsSyncData? Data;
    public bool Enabled;
}

public sealed class InvitationsSyncData
{
    public InvitationData? Data;
    public bool ClaimedJoinReward;
}

public sealed class InvitationData
{
    /// <summary>Sent as {} and never read: the game has its rewards from its own configuration.</summary>
    [JsonConverter(typeof(UnreadMap))]
    public Dictionary<int, InvitationRewardItem>? Rewards = [];

    public string? InviteCode;
    public bool CanClaimCode;
    public int InvitedPlayers,
        HighestClaimedInvitedPlayer;
}

public sealed class InvitationRewardItem
{
    public Dictionary<string, int> Items = [];
}

public sealed class InvitationsAcceptReq
{
    public string? InviteCode;
}

public sealed class InvitationsAcceptResp
{
    public InvitationsAcceptData? Data;
    public bool Enabled;
}

public sealed class InvitationsAcceptData
{
    public InvitationData? Data;
    /// <summary>
    /// Separate from Enabled in the enclosing answer: the feature can be on while this code was not
    /// accepted.
    /// </summary>
    public bool Success;
}

public sealed class InvitationsAcceptDebugReq
{
    public int NumAccepts;
}

public sealed class InvitationsAcceptDebugResp;
