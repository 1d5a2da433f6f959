using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Social;

/// <summary>The player's code, the friends who have used it, and what both sides get. Rewards are given here, whether or not a screen still waits.</summary>
public sealed class InviteFriendsManager : IInitialize
{
    private const string CheatKey = "PP_Cheat_invites"; // no text

    /// <summary>The reward whose claim is under way: the server may strike it off, and the game end before the answer.</summary>
    private const string BegunKey = "InviteRewardBeingClaimed"; // no text

    private readonly InviteFriendsBackend m_Backend;
    private readonly InviteFriendsConfig m_Config;
    private readonly RewardsManager m_Rewards;
    private int m_LastInvitesShown;
    private bool m_CheatedClaim;

    public InviteFriendsManager(InviteFriendsBackend backend, IRemoteConfig remote, RewardsManager rewards, Lifetime lifetime)
    {
        m_Backend = backend;
        m_Config = remote.Get<InviteFriendsConfig>();
        m_Rewards = rewards;
        m_LastInvitesShown = InvitedPlayers;
        backend.OnDataUpdated.Listen(lifetime, OnNews.Invoke);
    }

    public InviteFriendsRewardsConfig RewardsConfig { get; } = Content.Get<InviteFriendsRewardsConfig>("friends/rewards")!;

    public Signal OnNews { get; } = new();

    public bool FeatureEnabled => m_Backend.Enabled;
    public bool ShowInvite => m_Backend.Enabled && m_Config.CanInvite;
    public bool ShowClaim => !m_Backend.CodeClaimed;
    public bool NeedsToShowNotification => FeatureEnabled && m_LastInvitesShown < InvitedPlayers;
    public int MinLevelsToClaimCode => m_Config.MinLevelsToClaimCode;

    public string InviteCode => m_Backend.InvitationData.InviteCode ?? "";
    public bool CanClaimCode => m_Backend.InvitationData.CanClaimCode || m_CheatedClaim;
    public int InvitedPlayers => m_Backend.InvitationData.InvitedPlayers + Prefs.Int(CheatKey);
    public int HighestClaimedInvitedPlayer => m_Backend.InvitationData.HighestClaimedInvitedPlayer;

    public InviteMilestone Milestone => RewardsConfig.GetMilestoneForInvites(HighestClaimedInvitedPlayer);

    /// <summary>One at a time: the lowest that is not claimed, if enough friends have come.</summary>
    public InviteReward? Claimable => Milestone.Rewards.Find(x => x.Invite > HighestClaimedInvitedPlayer && x.Invite <= InvitedPlayers);

    public void Initialize()
    {
        if (!Prefs.Has(BegunKey))
            return;
        int invite = Prefs.Int(BegunKey);
        if (RewardsConfig.GetMilestoneForInvites(invite - 1).Rewards.Find(x => x.Invite == invite) is { } reward)
            Claim(reward, () => { });
    }

    public void UpdateLastSeenInvitation()
    {
        m_LastInvitesShown = InvitedPlayers;
        OnNews.Invoke();
    }

    public void SyncInvitations() => m_Backend.SyncInvitations();

    /// <param name="callback">After a good code its reward has been given.</param>
    /// <param name="failed">There was no answer yet.</param>
    public void ClaimCode(string code, Action<bool> callback, Action failed)
    {
        m_CheatedClaim = false;
        m_Backend.ClaimCode(code, OnAnswer, failed);

        void OnAnswer(bool isGood)
        {
            if (isGood)
            {
                m_Rewards.GiveReward(RewardsConfig.JoinReward, EGameLocation.friends_invites);
                m_Backend.JoinRewardGranted();
            }
            callback(isGood);
        }
    }

    public void ClaimReward(InviteReward reward, Action onGiven)
    {
        if (reward.Invite == Claimable?.Invite)
            Claim(reward, onGiven);
    }

    public void AddCheatInvites(int count)
    {
        Prefs.Set(CheatKey, Prefs.Int(CheatKey) + count);
        OnNews.Invoke();
    }

    public void SetCheatCanClaim() => m_CheatedClaim = true;

    private void Claim(InviteReward reward, Action onGiven)
    {
        Prefs.Set(BegunKey, reward.Invite);
        m_Backend.ClaimReward(reward.Invite, () =>
        {
            Prefs.Delete(BegunKey);
            m_Rewards.GiveReward(reward.Reward, EGameLocation.friends_invites);
            onGiven();
        });
    }
}
