namespace Tumbrix.Events;

/// <summary>Starts and ends the war by the saved times, also while the server is away.</summary>
public sealed class MobWarsLifeTimeManager(MobWarsDataManager data, MobWarsServerManager server)
{
    private bool IsOver => data.GetEventRemainingTime() <= TimeSpan.Zero;

    public void UpdateState()
    {
        switch (data.State)
        {
            case EEventState.WaitingForStart when data.GetTimeToStart() <= TimeSpan.Zero && !IsOver:
                bool isIn = data.MobWarsEventData is { PlayerTeam: not ETeam.None, MustUpdateToJoinEvent: false };
                data.SetState(isIn ? EEventState.Joined : EEventState.NoJoined);
                // Its answer brings the join about; a war that he is not in on the server counts none of his duels.
                if (isIn)
                    server.SyncState();
                break;
            case EEventState.WaitingForStart or EEventState.NoJoined when IsOver:
                data.ClearData();
                break;
            case EEventState.Joined when IsOver:
                data.SetState(EEventState.WaitForFinish);
                // Who opened the war's page for its last seconds has just asked, and would wait for the result of an ended war.
                server.SyncState(forced: true);
                break;
        }
    }
}
