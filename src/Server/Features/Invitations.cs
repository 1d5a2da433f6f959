using BackendHttp;

namespace Tumbrix.Server;

internal static class Invitations
{
    /// <summary>A code that everybody may use: on a machine of one's own there may be no other account.</summary>
    public const string OpenCode = "FRIEND";

    private const int MostSimulated = 30;

    public sealed class State
    {
        public bool JoinRewardTaken;
        public int HighestRewarded,
            MadeUpFriends;

        /// <summary>Since when the account is to be made, by a clock that was ahead or is behind.</summary>
        public long AheadSince;
    }

    public static InvitationsSyncResp Sync(State state, InvitationsSyncReq request, Account account, int invited)
    {
        state.JoinRewardTaken |= request.AckedJoinReward;
        state.HighestRewarded = Math.Max(state.HighestRewarded, request.HighestAckedInvitedPlayer);
        return new()
        {
            Data = new() { Data = Data(state, account, invited), ClaimedJoinReward = state.JoinRewardTaken },
            Enabled = true,
        };
    }

    /// <summary>Takes one foreign code; the same one again is a success until its reward was taken.</summary>
    public static InvitationsAcceptResp Accept(State state, Account account, string? inviter, int invited)
    {
        bool success = !state.JoinRewardTaken && inviter != null && inviter != account.Id && (account.InvitedBy ?? inviter) == inviter;
        if (success)
            account.InvitedBy = inviter;
        return new()
        {
            Data = new() { Data = Data(state, account, invited), Success = success },
            Enabled = true,
        };
    }

    /// <summary>Friends who join by themselves as time goes by.</summary>
    public static int Simulated(State state, Account account, Moment at) =>
        (int)Math.Clamp((at.Now - at.Began(account.Created, ref state.AheadSince)) / at.Schedule.FriendEvery, 0, MostSimulated);

    private static InvitationData Data(State state, Account account, int invited) =>
        new()
        {
            InviteCode = account.InviteCode,
            CanClaimCode = !state.JoinRewardTaken,
            InvitedPlayers = invited + state.MadeUpFriends,
            HighestClaimedInvitedPlayer = state.HighestRewarded,
        };
}
