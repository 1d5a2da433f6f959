using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>Takes the race from one state into the next, when the server says so: announced, joined, run, over.</summary>
public sealed class PiggyRaceLifecycle(
    PiggyRaceData data,
    ConfigurationProvider<PiggyRaceConfiguration> config,
    PiggyRaceBackendManager backend,
    PiggyRaceNotifications notifications,
    PiggyRaceTracking tracker,
    BackendServer server,
    IDateTimeProvider clock,
    Instantiator instantiator,
    Lifetime lifetime
)
{
    /// <summary>Who stays on a page for long is told of the next race, and not that he is offline.</summary>
    private static readonly TimeSpan s_LongestSilence = TimeSpan.FromMinutes(4);

    private DateTime m_LastAsked;

    public Signal OnPlayerJoinedEvent { get; } = new();
    public Signal OnStateChanged { get; } = new();

    public PiggyRaceRace Race { get; } = new(data, config.Config, backend, instantiator);

    private PiggyRaceConfiguration Settings => config.Config;

    /// <summary>When the server will have something new to say.</summary>
    private DateTime NextMoment =>
        data.State switch
        {
            EventState.AnticipationTime => data.StartingTime,
            EventState.MatchMaking => data.PendingTime,
            EventState.EventRunningWithoutPlayer or EventState.PlayerInEvent => data.EndingTime,
            _ => DateTime.MaxValue,
        };

    /// <summary>Takes up what was saved.</summary>
    public void Resume()
    {
        // A race that was entered keeps its type.
        if (!data.HasJoined && data.State != EventState.MatchMaking)
            ChooseRaceType();
        Race.Load();
        backend.OnApplyAction.Listen(lifetime, ApplyAction);
        server.OnUserAuthenticated.Listen(lifetime, SyncAtOnce);
        App.FocusChanged.Listen(lifetime, OnFocusChanged);
        ScheduleNotifications();
        SyncRace();
    }

    public void Tick()
    {
        if (Race.IsStale)
        {
            Race.Load();
            OnStateChanged.Invoke();
        }
        if (Race.GetBricksToTrack() is > 0 and var points)
        {
            Race.MarkAsTracked();
            Race.UpdateParticipants();
            tracker.TrackEventProgression(points, Race.PlayerTierIndex + 1, Race.PlayerPosition);
        }
        bool isNewsDue = m_LastAsked < NextMoment && NextMoment <= clock.Now;
        if (isNewsDue || (clock.Now - m_LastAsked).Duration() > s_LongestSilence)
            SyncAtOnce();
    }

    public void SyncRace() => Sync(atOnce: false);

    public void SyncAtOnce() => Sync(atOnce: true);

    private void Sync(bool atOnce)
    {
        m_LastAsked = clock.Now;
        backend.SyncRace(Race.PlayerPoints, atOnce);
    }

    private void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus)
            SyncRace();
    }

    private void ChooseRaceType()
    {
        var type = (PiggyRaceType)Settings.PiggyRaceType;
        if (!Enum.IsDefined(type))
            Log.Error($"{Settings.PiggyRaceType} is not a valid PiggyRaceType. Defaulting to {PiggyRaceType.ORIGINAL}");
        data.RaceType = Enum.IsDefined(type) ? type : PiggyRaceType.ORIGINAL;
    }

    private void ApplyAction(EEventAction action)
    {
        var before = data.State;
        switch (action)
        {
            case EEventAction.Anticipation:
                Enter(EventState.AnticipationTime);
                break;
            case EEventAction.EventRunningWithoutPlayer:
                Enter(EventState.EventRunningWithoutPlayer);
                break;
            case EEventAction.MatchMaking:
                Enter(EventState.MatchMaking);
                break;
            case EEventAction.Join:
                JoinEvent();
                break;
            case EEventAction.RewardsClaimable:
                FinishEvent();
                break;
            case EEventAction.Reset:
                ResetEvent();
                break;
            case EEventAction.EndRaceSilently:
                backend.EndRace();
                break;
            case EEventAction.SilentJoin:
                JoinSilently();
                break;
        }
        Race.UpdateParticipants();
        if (data.State == before)
            return;
        ScheduleNotifications();
        OnStateChanged.Invoke();
    }

    private async void JoinSilently() => await backend.JoinRace(data.Category);

    /// <summary>Points belong to the race in which they were won.</summary>
    private void Enter(EventState state)
    {
        data.State = state;
        if (backend.ServerData is not { } race || race.RaceId == data.EventId)
            return;
        data.EventId = race.RaceId;
        data.OtherParticipants = [];
        data.PlayerParticipant.Progress = new();
        Race.Load();
    }

    private void JoinEvent()
    {
        Enter(EventState.PlayerInEvent);
        GatherField();
        tracker.TrackEventStart(accept: true, data.OtherParticipants.Count);
        OnPlayerJoinedEvent.Invoke();
    }

    private void FinishEvent()
    {
        if (data.HasJoined)
        {
            data.State = EventState.Claimable;
            // What the battle that he is in still gathers would count no more.
            Race.RacePlayerPointCollector?.Deactivate();
            return;
        }
        // He left while rivals were sought, and comes back when it is over: without a field he would be the winner.
        Enter(EventState.Claimable);
        GatherField();
    }

    private void GatherField()
    {
        data.Category = backend.ServerData!.RaceCategory;
        Race.CreateParticipantsData();
        data.ExpectedPrize = ExpectedPot(data.EventDurationInHours);
        data.MidEventPotAmount = ExpectedPot(data.EventDurationInHours / 2);
    }

    private void ResetEvent()
    {
        bool isAnotherOn = backend.ServerData is { Status: not PiggyRaceStatus.NO_EVENT };
        var category = data.Category;
        data.Init();
        // Who races for larger prizes finds his choice again the next week.
        data.Category = category;
        ChooseRaceType();
        backend.ClearCache();
        Race.Load();
        if (isAnotherOn)
            SyncAtOnce();
    }

    /// <summary>After so many hours, with everybody at the usual pace: a little less than it will be.</summary>
    private int ExpectedPot(float hours)
    {
        int points = (int)MathF.Ceiling(hours / 24 * Settings.InitialAverageBricksPerDay) - 1;
        return Settings.NumberOfParticipants * Settings.GetPrizeForTier(Settings.ProgressOf(points).TierIndex - 1, data.Category).Coins;
    }

    private void ScheduleNotifications()
    {
        notifications.CancelAllNotifications();
        if (data.State == EventState.AnticipationTime)
            notifications.ScheduleEventStart(data.StartingTime);
        if (data.State != EventState.PlayerInEvent)
            return;
        int pot = data.MidEventPotAmount + Settings.GetPrizeForTier(Race.PlayerTierIndex, data.Category).Coins;
        notifications.ScheduleInsideEvent(data.StartingTime, data.EndingTime, pot);
    }
}
