/*
 * Sends the sync, join and acknowledge requests and writes each reply into GodTierDataManager.
 * Join and acknowledge come in two kinds: a single attempt that reports back through callbacks,
 * and an Operation with retry that raises a TryingTo flag until a reply succeeds. GodTierManager
 * reads those flags to hide a question already answered. Both kinds end in OnJoined or
 * OnAcknowledged, so the state changes the same way.
 */
using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>The god tier's only link to the server. Every request carries the player's stars, every reply the whole season.</summary>
public sealed class GodTierServerManager
{
    private const int OperationCoolDown = 3,
        RetryCoolDown = 5;
    /// <summary>
    /// Only a player who has joined is held to this limit; a finished season is asked about without
    /// regard to age.
    /// </summary>
    private static readonly TimeSpan s_MaxSyncElapsedTimeForParticipants = TimeSpan.FromMinutes(5);

    private readonly GodTierDataManager m_Data;
    private readonly GodTierRequestConfig m_Sizes;
    private readonly IDateTimeProvider m_Clock;
    private readonly BackendServer m_Server;
    private readonly StarsManager m_Stars;
    private readonly PlayerProfileManager m_Profiles;
    private readonly Operation<GodTierSyncReq, GodTierSyncResp> m_Sync;
    private readonly Operation<GodTierJoinReq, GodTierJoinResp> m_Join;
    private readonly Operation<GodTierAckReq, GodTierAckResp> m_Ack;
    /// <summary>
    /// When SyncState last sent, not when a reply came. It starts at the earliest DateTime, so the
    /// first age check finds the data stale.
    /// </summary>
    private DateTime m_LastSyncTime;

    public GodTierServerManager(
        GodTierDataManager data,
        GodTierSettings settings,
        IDateTimeProvider clock,
        BackendServer server,
        StarsManager stars,
        PlayerProfileManager profiles,
        TimedElementsManager timers
    )
    {
        m_Data = data;
        m_Sizes = settings.RequestConfig;
        m_Clock = clock;
        m_Server = server;
        m_Stars = stars;
        m_Profiles = profiles;
        m_Sync = new(Routes.GodTierSync, OperationCoolDown, timers, server, reply => data.UpdateData(reply.Data), RetryCoolDown);
        m_Join = new(Routes.GodTierJoin, OperationCoolDown, timers, server, OnJoined, RetryCoolDown);
        m_Ack = new(Routes.GodTierAck, OperationCoolDown, timers, server, OnAcknowledged, RetryCoolDown);
    }

    /// <summary>While an answer is on its way, its question is not shown again.</summary>
    public bool TryingToJoin { get; private set; }
    public bool TryingToAckResults { get; private set; }

    /// <summary>
    /// The stars are read at the moment of the call, so each request built here carries the score
    /// of that time.
    /// </summary>
    public GodTierRequestData BuildGodTierData() =>
        new()
        {
            PlayerScore = m_Stars.Stars,
            MaxSpectatorTopScores = m_Sizes.MaxSpectatorTopScores,
            MaxParticipantTopScores = m_Sizes.MaxParticipantTopScores,
            MaxParticipantAheadScores = m_Sizes.MaxParticipantAheadScores,
            MaxParticipantBehindScores = m_Sizes.MaxParticipantBehindScores,
        };

    public void SyncState()
    {
        m_LastSyncTime = m_Clock.Now;
        m_Sync.Execute(new() { Data = BuildGodTierData() });
    }

    public void SyncIfNeeded()
    {
        // && binds tighter than ||: either the points of the last reply differ from the stars, or
        // the last sync is more than five minutes old. With 120 points and 123 stars it is stale
        // at once; with 123 and 123 only age counts, as it does without UserData.
        bool isStale =
            m_Data.UserData is { } own && own.Points != m_Stars.Stars || m_Clock.Now - m_LastSyncTime > s_MaxSyncElapsedTimeForParticipants;
        // A finished season asks on each call; a joined one only when stale. In the other states
        // nothing is sent, unless DidStateFinished holds.
        if (m_Data.DidStateFinished || m_Data.State == GodTierState.JOINED && isStale)
            SyncState();
    }

    public void Join(bool accepted, Action onSuccess, Action onApiFail, Action onGenericFail) =>
        SendOnce(
            Routes.GodTierJoin,
            JoinRequest(accepted),
            reply =>
            {
                // The new state is stored first, so onSuccess can already read it.
                OnJoined(reply);
                onSuccess();
            },
            onApiFail,
            onGenericFail
        );

    public void JoinWithRetry(bool accepted)
    {
        // Raised before sending, so that the invitation is hidden at once. OnJoined alone lowers
        // it.
        TryingToJoin = true;
        // Who changes his mind at once need not wait for the cooldown of his refusal.
        m_Join.Execute(JoinRequest(accepted), forced: accepted);
    }

    public void AckRewards(Action onSuccess, Action onApiFail, Action onGenericFail)
    {
        // Put on before the request, from the UserData held now, as the reply may replace it. The
        // badge therefore does not wait for the server.
        WearBadge();
        SendOnce(
            Routes.GodTierAck,
            AckRequest(),
            reply =>
            {
                OnAcknowledged(reply);
                onSuccess();
            },
            onApiFail,
            onGenericFail
        );
    }

    public void AckRewardsWithRetry()
    {
        TryingToAckResults = true;
        WearBadge();
        m_Ack.Execute(AckRequest());
    }

    private GodTierJoinReq JoinRequest(bool accepted) =>
        new()
        {
            Data = BuildGodTierData(),
            SeasonId = m_Data.EventId,
            Accepted = accepted,
        };

    /// <summary>The week after the last stands for the season.</summary>
    private GodTierAckReq AckRequest() =>
        new()
        {
            Data = BuildGodTierData(),
            SeasonId = m_Data.EventId,
            WeekNum = m_Data.State == GodTierState.FINISHED ? m_Data.TotalWeeks : m_Data.CurrentWeekIndex,
        };

    private void WearBadge()
    {
        // Without an own entry in the data the profile keeps the badge it has.
        if (m_Data.UserData is { } own)
            m_Profiles.UpdateBadge(BadgeData.From(own.Badge));
    }

    /// <summary>
    /// One attempt without retry. With no client onGenericFail runs before this method returns, so
    /// callers must be ready for their callback during the call itself.
    /// </summary>
    private void SendOnce<TRequest, TResponse>(
        Route<TRequest, TResponse> route,
        TRequest request,
        Action<TResponse> onSuccess,
        Action onApiFail,
        Action onGenericFail
    )
        where TRequest : class, new()
        where TResponse : class, new()
    {
        if (m_Server.Client is { } client)
            client.Send(route, request, onSuccess, _ => onApiFail(), _ => onGenericFail());
        else
            onGenericFail();
    }

    private void OnJoined(GodTierJoinResp reply)
    {
        // Lowered before the update, so that whatever the update sets off sees the flag and the
        // new state together.
        TryingToJoin = false;
        m_Data.UpdateData(reply.Data);
    }

    private void OnAcknowledged(GodTierAckResp reply)
    {
        // This must precede the update: were the flag still up, TriggerOnResultsAvailableIfNeeded
        // would swallow further results that the same reply brings.
        TryingToAckResults = false;
        m_Data.UpdateData(reply.Data);
    }
}
