using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Core;
using ServerRace = BackendHttp.PiggyRaceData;

namespace Tumbrix.Events;

/// <summary>The race's three routes. Every answer is kept, and becomes one action.</summary>
public sealed class PiggyRaceBackendManager
{
    public const string PlayerPrefsCachedKey = "PiggyRaceDataBackend";

    private const int OperationCoolDown = 15;
    private static readonly TimeSpan s_OfflineThreshold = TimeSpan.FromMinutes(5);

    private readonly PiggyRaceData m_Data;
    private readonly BackendServer m_Server;
    private readonly IDateTimeProvider m_Clock;
    private readonly Lifetime m_Lifetime;
    private readonly EventUpdater m_EventUpdater;
    private readonly Operation<PiggyRaceSyncRequest, PiggyRaceSyncResponse> m_SyncOperation;
    private readonly Operation<PiggyRaceEndRequest, PiggyRaceEndResponse> m_FinishOperation;
    private DateTime m_LastSyncTime;

    public PiggyRaceBackendManager(PiggyRaceData data, BackendServer server, IDateTimeProvider clock, TimedElementsManager timed, Lifetime lifetime)
    {
        m_Data = data;
        m_Server = server;
        m_Clock = clock;
        m_Lifetime = lifetime;
        m_EventUpdater = new(data, clock);
        m_SyncOperation = new(Routes.PiggyRaceSync, OperationCoolDown, timed, server, OnSyncSuccess);
        m_FinishOperation = new(Routes.PiggyRaceEnd, OperationCoolDown, timed, server, answer => Take(answer.Data, maySilentlyJoin: false));
        ServerData = KeptAnswers.Load<ServerRace>(PlayerPrefsCachedKey);
    }

    public Signal<EEventAction> OnApplyAction { get; } = new();

    public ServerRace? ServerData { get; private set; }
    public bool LastSyncTooLongAgo => m_Clock.Now > m_LastSyncTime + s_OfflineThreshold;

    /// <summary>A local race that was joined again may have another id on the server than the one it began with.</summary>
    private int RaceId => ServerData?.RaceId ?? (int)m_Data.EventId;

    /// <param name="atOnce">The player waits for the answer, so it skips the cooldown.</param>
    public void SyncRace(int totalBricks, bool atOnce) =>
        m_SyncOperation.Execute(
            new()
            {
                CurrentRaceBricks = totalBricks,
                RaceId = RaceId,
                NextRaceType = m_Data.RaceType,
            },
            atOnce
        );

    /// <summary>One attempt: the player decides about the next. False when the server can't be asked.</summary>
    public async Task<bool> JoinRace(PiggyRaceCategory category)
    {
        if (await m_Server.Ask(Routes.PiggyRaceJoin, new() { Category = category, NextRaceType = m_Data.RaceType }) is not { } answer)
            return false;
        Take(answer.Data, maySilentlyJoin: false);
        return true;
    }

    public void EndRace() => m_FinishOperation.Execute(new() { RaceId = RaceId, NextRaceType = m_Data.RaceType });

    public void ClearCache()
    {
        ServerData = null;
        Prefs.Delete(PlayerPrefsCachedKey);
    }

    /// <summary>A race of the player's own, before the calendar's.</summary>
    public void DEBUG_CreateRace(PiggyRaceTeamCreateDebugReq race)
    {
        race.Type = m_Data.RaceType;
        race.MembersIds = [m_Server.UserId];
        race.NumBots = race.Category == PiggyRaceCategory.LOCAL ? 0 : PiggyRaceConfiguration.DefaultNumberOfParticipants;
        m_Server.Ask(Routes.PiggyRaceTeamCreateDebug, race, m_Lifetime, _ => SyncRace(0, atOnce: true));
    }

    public void DEBUG_DeleteRace() =>
        m_Server.Ask(Routes.PiggyRaceTeamDeleteDebug, new() { RaceId = RaceId }, m_Lifetime, _ => SyncRace(0, atOnce: true));

    private void OnSyncSuccess(PiggyRaceSyncResponse answer)
    {
        m_LastSyncTime = m_Clock.Now;
        Take(answer.Data, maySilentlyJoin: true);
    }

    /// <param name="maySilentlyJoin">Only a sync may lead to a join: a join that the server ignores would otherwise be sent without end.</param>
    private void Take(ServerRace? race, bool maySilentlyJoin)
    {
        if (race is null || m_Lifetime.Token.IsCancellationRequested)
            return;
        var action = m_EventUpdater.GetMigrationAction(race.Status);
        if (action == EEventAction.None)
        {
            m_EventUpdater.UpdateTimesFromServer(race);
            ServerData = race;
            KeptAnswers.Store(PlayerPrefsCachedKey, race);
            action = m_EventUpdater.GetEventAction(race.Status);
        }
        OnApplyAction.Invoke(action == EEventAction.SilentJoin && !maySilentlyJoin ? EEventAction.None : action);
    }
}
