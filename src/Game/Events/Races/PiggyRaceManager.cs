using BackendHttp;
using Tumbrix.Backend;
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>The life of a race: announced, joined, run, claimed. The server says when; only the claim is the player's own step.</summary>
public sealed class PiggyRaceManager(
    PiggyRaceData data,
    ConfigurationProvider<PiggyRaceConfiguration> config,
    PiggyRaceBackendManager backend,
    PiggyRaceNotifications notifications,
    PiggyRaceTracking tracker,
    BackendServer server,
    RewardsManager rewards,
    TaskSignals signals,
    IPlayerStanding standing,
    IDateTimeProvider clock,
    Instantiator instantiator,
    Lifetime lifetime
) : IPiggyRaceManager
{
    private DateTime m_MomentAskedAbout;

    public Signal OnManagerInitialized { get; } = new();
    public Signal OnPlayerJoinedEvent { get; } = new();
    public Signal OnStateChanged { get; } = new();

    public PiggyRaceRace Race { get; } = new(data, config.Config, backend, instantiator);
    public PiggyRaceConfiguration Settings => config.Config;
    public EventState EventState => data.State;
    public PiggyRaceType PiggyRaceType => data.RaceType;
    public PiggyRaceCategory SelectedCategory => data.Category;
    public bool IsInitialized { get; private set; }
    public bool IsEarlyAccess => false;
    public bool IsAnticipationPeriod => data.State == EventState.AnticipationTime;
    public bool ExistNonJoinedEvent => data.State == EventState.EventRunningWithoutPlayer;
    public bool IsPendingPeriod => data.State == EventState.MatchMaking;
    public bool IsPlayerOnEvent => data.State == EventState.PlayerInEvent;
    public bool ExistNonClaimedReward => data.IsClaimable;
    public bool HasEventBeenPresented => data.HasEventBeenPresented;
    public bool HasPlayerProgressedTier => IsPlayerOnEvent && Race.HasPlayerProgressedTier;
    public bool ShowCategorySelection => standing.LeagueId >= Settings.MinLeagueIdForDifficultyCategory;
    public bool LastSyncTooLongAgo => backend.LastSyncTooLongAgo;
    public bool MustUpdateToJoinEvent => backend.ServerData?.MustUpdate ?? false;
    public int ExpectedPrize => Math.Max(1, data.ExpectedPrize);
    public TimeSpan AnticipationTime => data.StartingTime - clock.Now;

    /// <summary>Since the race began without the player.</summary>
    public TimeSpan ElapsedTime => clock.Now - data.StartingTime;
    public TimeSpan PendingMaxTime => data.PendingTime - clock.Now;
    public TimeSpan RemainingTime => data.EndingTime > clock.Now ? data.EndingTime - clock.Now : TimeSpan.Zero;

    /// <summary>When the server will have something new to say.</summary>
    private DateTime NextMoment =>
        data.State switch
        {
            EventState.AnticipationTime => data.StartingTime,
            EventState.MatchMaking => data.PendingTime,
            EventState.EventRunningWithoutPlayer or EventState.PlayerInEvent => data.EndingTime,
            _ => DateTime.MaxValue,
        };

    public void Initialize()
    {
        // A race that was entered keeps its type.
        if (!data.HasJoined && !IsPendingPeriod)
            ChooseRaceType();
        Race.Load();
        backend.OnApplyAction.Listen(lifetime, ApplyAction);
        server.OnUserAuthenticated.Listen(lifetime, SyncAtOnce);
        App.FocusChanged.Listen(lifetime, OnFocusChanged);
        ScheduleNotifications();
        SyncRace();
        IsInitialized = true;
        OnManagerInitialized.Invoke();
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
        if (clock.Now >= NextMoment && NextMoment != m_MomentAskedAbout)
        {
            m_MomentAskedAbout = NextMoment;
            SyncAtOnce();
        }
    }

    public void Dispose() => Race.Dispose();

    public bool IsLocked(PiggyRaceCategory category) => category == PiggyRaceCategory.PRO && standing.LeagueId < Settings.MinLeagueIdForPro;

    public void SyncRace() => backend.SyncRace(Race.PlayerPoints, atOnce: false);

    public void SyncAtOnce() => backend.SyncRace(Race.PlayerPoints, atOnce: true);

    public void OnEventPresented() => data.HasEventBeenPresented = true;

    public void TrackEventImpression() => tracker.TrackEventImpression();

    public void TrackLaunchScreenClosed()
    {
        if (IsAnticipationPeriod)
            tracker.TrackEventScreenShown(AnticipationTime);
        else
            tracker.TrackEventStart(accept: false, data.OtherParticipants.Count);
    }

    public void JoinToCategory(PiggyRaceCategory category, Action? onSuccess = null, Action? onFailure = null)
    {
        data.Category = category;
        backend.JoinRace(category, onSuccess, onFailure);
    }

    /// <summary>Pays once, with or without the server; that hears of it as soon as it can.</summary>
    public void ClaimRaceRewards()
    {
        if (!data.IsClaimable)
            return;
        int position = Race.PlayerPosition;
        var prize = Race.PlayerReward;
        data.State = EventState.Claimed;
        rewards.GiveReward(new(Content.Get<RewardTypeDefinition>("rewards/coins"), prize.Coins), EGameLocation.piggy_race_prize);
        rewards.GiveReward(new(Content.Get<RewardTypeDefinition>("rewards/stars"), prize.Stars), EGameLocation.piggy_race_prize);
        tracker.TrackEventFinish(position, prize.Coins, Race.CurrentPot.Coins);
        signals.Report(CounterType.CompletePiggyRace);
        if (position == 1)
            signals.Report(CounterType.WinPiggyRace);
        OnStateChanged.Invoke();
        backend.EndRace();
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
                JoinToCategory(data.Category);
                break;
        }
        Race.UpdateParticipants();
        if (data.State == before)
            return;
        ScheduleNotifications();
        OnStateChanged.Invoke();
    }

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
        data.Init();
        ChooseRaceType();
        backend.ClearCache();
        Race.Load();
        if (isAnotherOn)
            SyncAtOnce();
    }

    /// <summary>After so many hours, with everybody one tier behind the usual pace.</summary>
    private int ExpectedPot(float hours)
    {
        int points = (int)MathF.Ceiling(hours / 24 * Settings.InitialAverageBricksPerDay) - 1;
        return Settings.NumberOfParticipants * Settings.GetPrizeForTier(Settings.ProgressOf(points).TierIndex - 1, data.Category).Coins;
    }

    private void ScheduleNotifications()
    {
        notifications.CancelAllNotifications();
        if (IsAnticipationPeriod)
            notifications.ScheduleEventStart(data.StartingTime);
        if (!IsPlayerOnEvent)
            return;
        int pot = data.MidEventPotAmount + Settings.GetPrizeForTier(Race.PlayerTierIndex, data.Category).Coins;
        notifications.ScheduleInsideEvent(data.StartingTime, data.EndingTime, pot);
    }
}
