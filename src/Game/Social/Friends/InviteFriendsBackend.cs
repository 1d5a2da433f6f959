/*
 * Syncs invitations with the server, sends friends' codes and keeps the last state, which the
 * properties load at start. The answers of both operations go through Store, which keeps the state
 * and raises OnDataUpdated. Syncs run when the game has loaded, when it regains focus, on request
 * and after a reward. ClaimReward's callback waits for a sync whose answer covers the claimed
 * invite.
 */
using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Core;

namespace Tumbrix.Social;

/// <summary>The server's state of invitations, and a copy of it for the next start.</summary>
public sealed class InviteFriendsBackend : IInitialize
{
    private const int OperationCoolDown = 3,
        RetryCoolDown = 5;
    private const string InviteDataKey = "PP_inivite_data_cache", // no text
        CodeClaimedKey = "PP_inivite_claimed", // no text
        EnabledKey = "PP_inivite_enabled"; // no text

    private readonly Operation<InvitationsSyncReq, InvitationsSyncResp> m_SyncOperation;
    private readonly Operation<InvitationsAcceptReq, InvitationsAcceptResp> m_AcceptOperation;
    private readonly TrackingManager m_Tracking;
    private Action<bool>? m_AcceptCallback;
    private Action? m_AcceptFailed,
        m_ClaimCallback;
    /// <summary>
    /// Stays set after the claim, so later syncs repeat it. Until the first claim it is 0, and
    /// SyncCallback then finds no callback to run.
    /// </summary>
    private int m_ClaimedInvite;
    private readonly Lifetime m_Lifetime;

    public InviteFriendsBackend(BackendServer server, TimedElementsManager timers, TrackingManager tracking, Lifetime lifetime)
    {
        m_Lifetime = lifetime;
        m_Tracking = tracking;
        m_SyncOperation = new(Routes.InvitationsSync, OperationCoolDown, timers, server, SyncCallback, RetryCoolDown);
        m_AcceptOperation = new(Routes.InvitationsAccept, OperationCoolDown, timers, server, AcceptInvite, RetryCoolDown, _ => TellFailure());
    }

    public Signal OnDataUpdated { get; } = new();

    public InvitationData InvitationData { get; private set; } = KeptAnswers.Load<InvitationData>(InviteDataKey) ?? new();

    public bool Enabled { get; private set; } = Prefs.Int(EnabledKey) == 1;

    public bool CodeClaimed { get; private set; } = Prefs.Int(CodeClaimedKey) == 1;

    /// <summary>Every request repeats what was given, so that a newer one can take the place of one that waits.</summary>
    private InvitationsSyncReq Request => new() { AckedJoinReward = CodeClaimed, HighestAckedInvitedPlayer = m_ClaimedInvite };

    public void Initialize()
    {
        App.FocusChanged.Listen(m_Lifetime, OnFocusChanged);
        InitialState.OnGameLoaded.Listen(m_Lifetime, SyncInvitations);
    }

    public void SyncInvitations() => m_SyncOperation.Execute(Request);

    /// <param name="callback">Hears whether the code is good.</param>
    /// <param name="failed">There was no answer; one may still follow.</param>
    public void ClaimCode(string code, Action<bool> callback, Action failed)
    {
        m_AcceptCallback = callback;
        m_AcceptFailed = failed;
        m_AcceptOperation.Execute(new() { InviteCode = code });
        m_Tracking.TrackCustomEvent("code_claim", new Dictionary<string, object?> { ["code"] = code });
    }

    /// <summary>Calls back once, when the server has noted it.</summary>
    public void ClaimReward(int invite, Action callback)
    {
        // Set before Execute, because Request reads it as the request is built.
        m_ClaimedInvite = invite;
        m_ClaimCallback = callback;
        m_SyncOperation.Execute(Request, forced: true);
    }

    public void JoinRewardGranted()
    {
        // Set first, since both Store and the request built by the sync read it.
        CodeClaimed = true;
        Store(InvitationData);
        SyncInvitations();
    }

    private void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus)
            SyncInvitations();
    }

    private void SyncCallback(InvitationsSyncResp answer)
    {
        Enabled = answer.Enabled;
        // Only ever turns true, so an answer that does not yet know of the claim cannot take it
        // back.
        CodeClaimed |= answer.Data?.ClaimedJoinReward == true;
        // The flags come before this call, because Store writes them and then tells the listeners.
        Store(answer.Data?.Data);
        // The server has not noted the claim yet: with 5 claimed here and 3 in the answer the
        // callback keeps waiting, and an answer of 5 lets it run.
        if (InvitationData.HighestClaimedInvitedPlayer < m_ClaimedInvite)
            return;
        // Cleared before the call, so that a later sync cannot run it again and a claim begun
        // inside it keeps its own callback.
        var claimed = m_ClaimCallback;
        m_ClaimCallback = null;
        claimed?.Invoke();
    }

    private void AcceptInvite(InvitationsAcceptResp answer)
    {
        Enabled = answer.Enabled;
        // An answer has come, so a later failure has nothing left to report for this code.
        m_AcceptFailed = null;
        Store(answer.Data?.Data);
        // Good only while the join reward is unclaimed, so an answer repeated after
        // JoinRewardGranted cannot bring a second reward.
        m_AcceptCallback?.Invoke(answer.Data?.Success == true && !CodeClaimed);
    }

    /// <summary>Once for each code: it is sent again and again.</summary>
    private void TellFailure()
    {
        var failed = m_AcceptFailed;
        m_AcceptFailed = null;
        failed?.Invoke();
    }

    /// <summary>
    /// Without data the former state stays, but the flags are still written and the listeners still
    /// told.
    /// </summary>
    private void Store(InvitationData? data)
    {
        InvitationData = data ?? InvitationData;
        KeptAnswers.Store(InviteDataKey, InvitationData);
        Prefs.Set(CodeClaimedKey, CodeClaimed ? 1 : 0);
        Prefs.Set(EnabledKey, Enabled ? 1 : 0);
        OnDataUpdated.Invoke();
    }
}
