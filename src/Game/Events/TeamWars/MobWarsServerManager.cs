using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>The war's only link to the server. Every answer carries the whole war.</summary>
public sealed class MobWarsServerManager
{
    private const int OperationCoolDown = 15;

    private readonly MobWarsDataManager m_Data;
    private readonly BackendServer m_Server;
    private readonly Operation<MobWarsSyncReq, MobWarsSyncResp> m_Sync;
    private readonly Operation<MobWarsJoinEventReq, MobWarsJoinEventResp> m_Join;
    private readonly Operation<MobWarsEndEventReq, MobWarsEndEventResp> m_Finish;

    public MobWarsServerManager(MobWarsDataManager data, BackendServer server, TimedElementsManager timers)
    {
        m_Data = data;
        m_Server = server;
        m_Sync = new(Routes.MobWarsSync, OperationCoolDown, timers, server, CheckDuelIdsAndUpdate);
        m_Join = new(Routes.MobWarsJoinEvent, OperationCoolDown, timers, server, OnJoined);
        m_Finish = new(Routes.MobWarsEndEvent, OperationCoolDown, timers, server, answer => UpdateDataFromServer(answer.Data));
    }

    private MobWarsEventData War => m_Data.MobWarsEventData;
    private MobWarsJoinEventReq JoinRequest => new() { EventId = War.EventId, JoinedBlue = War.PlayerTeam == ETeam.Blue };

    /// <param name="forced">The player is about to look at what the answer tells.</param>
    public void SyncState(bool forced = false) => m_Sync.Execute(new() { DuelResults = [.. m_Data.DuelResults] }, forced);

    public void ClaimEvent() => m_Finish.Execute(new() { EventId = War.EventId });

    /// <summary>One attempt, for a player who waits for its outcome.</summary>
    public async Task AsyncJoin(Action onSuccessCallback, Action<Exception>? onErrorCallback)
    {
        try
        {
            var client = m_Server.Client ?? throw new InvalidOperationException("There is no server to join a war on.");
            UpdateDataFromServer((await client.SendAsync(Routes.MobWarsJoinEvent, JoinRequest)).Data);
            onSuccessCallback();
        }
        catch (Exception e)
        {
            BackendLog.LogError(e.Message);
            onErrorCallback?.Invoke(e);
            // The server may have done it, and only the answer was lost.
            SyncState(forced: true);
        }
    }

    public void DEBUG_FINISH_EVENT() =>
        m_Server.Client?.Send(
            Routes.MobWarsEndEventDebug,
            new() { EventId = War.EventId },
            _ => SyncState(),
            refusal => BackendLog.LogError($"Mobwars::DEBUG_FINISH_EVENT APi fail {refusal.Message}"),
            failure => BackendLog.LogError($"Mobwars::DEBUG_FINISH_EVENT fail {failure.Message}")
        );

    private void CheckDuelIdsAndUpdate(MobWarsSyncResp answer)
    {
        m_Data.CheckDuelIds(answer.AckedDuelIds);
        // He was offline until after the end: the server tells the result only to who joins.
        if (
            answer.Data is { } data
            && m_Data.State != EEventState.Finished
            && MobWarsDataValidator.GetDataStatus(War, data) == EEventUpdateResult.SkipToCollect
        )
        {
            m_Join.Execute(JoinRequest, forced: true);
            return;
        }
        UpdateDataFromServer(answer.Data);
        // The game was closed before the server heard of the collection; it would offer no other war ever again.
        if (m_Data.State == EEventState.Collected && answer.Data?.EventStatus == MobWarsStatus.FINISHED)
            ClaimEvent();
    }

    private void OnJoined(MobWarsJoinEventResp answer)
    {
        UpdateDataFromServer(answer.Data);
        if (m_Data.DuelResults.Count > 0)
            SyncState(forced: true);
    }

    private void UpdateDataFromServer(MobWarsData? data)
    {
        if (data is not null && m_Data.UpdateData(data) == EFixResult.NeedsJoin)
            m_Join.Execute(JoinRequest);
    }
}
