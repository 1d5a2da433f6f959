using BackendHttp;
using Tumbrix.Core;
using static BackendHttp.PiggyRaceStatus;

namespace Tumbrix.Events;

/// <summary>What an answer of the server makes the race do.</summary>
public enum EEventAction
{
    None,
    Anticipation,
    MatchMaking,
    EventRunningWithoutPlayer,
    Join,
    RewardsClaimable,
    Reset,
    EndRaceSilently,
    SilentJoin,
}

/// <summary>Holds the server's word against what the record says.</summary>
public sealed class EventUpdater(PiggyRaceData data, IDateTimeProvider clock)
{
    /// <summary>A local race lives on this device: it is not lost when the server knows nothing of it.</summary>
    public EEventAction GetMigrationAction(PiggyRaceStatus status)
    {
        if (data.Category != PiggyRaceCategory.LOCAL || status == FINISHED)
            return EEventAction.None;
        if (data.IsClaimable)
            return EEventAction.RewardsClaimable;
        if (data.State != EventState.PlayerInEvent || status == RUNNING_WITH_PLAYER)
            return EEventAction.None;
        return status switch
        {
            _ when data.EndingTime < clock.Now => EEventAction.RewardsClaimable,
            MATCHMAKING => EEventAction.Reset,
            RUNNING_WITHOUT_PLAYER => EEventAction.SilentJoin,
            _ => EEventAction.RewardsClaimable,
        };
    }

    public EEventAction GetEventAction(PiggyRaceStatus status) =>
        (status, data.State) switch
        {
            (FINISHED, EventState.Claimed) => EEventAction.EndRaceSilently,
            (_, EventState.Claimed) or (NO_EVENT, not EventState.NoEvent) => EEventAction.Reset,
            (EVENT_NOT_STARTED, not EventState.AnticipationTime) => EEventAction.Anticipation,
            (MATCHMAKING, not EventState.MatchMaking) => EEventAction.MatchMaking,
            (RUNNING_WITHOUT_PLAYER, not EventState.EventRunningWithoutPlayer) => EEventAction.EventRunningWithoutPlayer,
            (RUNNING_WITH_PLAYER, not EventState.PlayerInEvent) => EEventAction.Join,
            (FINISHED, _) when !data.IsClaimable => EEventAction.RewardsClaimable,
            _ => EEventAction.None,
        };

    /// <summary>The server counts from now, so the device's clock may say what it likes.</summary>
    public void UpdateTimesFromServer(BackendHttp.PiggyRaceData race)
    {
        if (race is not { Status: not NO_EVENT, TimingData: { } timing })
        {
            data.StartingTime = data.PendingTime = DateTime.MinValue;
            data.EventDurationInHours = 0;
            return;
        }
        data.StartingTime = clock.Now.AddSeconds(-timing.StartDeltaSeconds);
        data.EventDurationInHours = (timing.StartDeltaSeconds - timing.EndDeltaSeconds) / 3600f;
        data.PendingTime = clock.Now.AddSeconds(race.SecondsUntilAutofill);
    }
}
