using Tumbrix.Core;
using Tumbrix.Data;

namespace Tumbrix.Events;

/// <summary>
/// Walks an event with a schedule through its life: announced, running, joined, over. All its state is in its record.
/// An occurrence whose end is now or earlier is over, here as in the schedules.
/// </summary>
public abstract class EventManagerBase<TData, TConfig>(TData data, IDateTimeProvider dateTimeProvider, LeftEventsData leftEvents) : IEventManager
    where TData : class, IEventData
    where TConfig : IEventConfiguration
{
    /// <summary>Twice what it takes to finish one occurrence and join the next: only a senseless configuration needs more.</summary>
    private const int MaxCatchUpSteps = 12;

    protected readonly TData m_Data = data;
    protected readonly IDateTimeProvider m_DateTimeProvider = dateTimeProvider;
    private bool m_CatchingUp;

    public Signal OnManagerInitialized { get; } = new();
    public Signal OnPlayerJoinedEvent { get; } = new();

    public bool IsInitialized { get; private set; }
    public bool IsAnticipationPeriod => m_Data.State == EventState.AnticipationTime;
    public virtual bool IsEarlyAccess => false;
    public bool IsPendingPeriod => m_Data.State == EventState.MatchMaking;
    public bool IsPlayerOnEvent => m_Data.State == EventState.PlayerInEvent;
    public bool ExistNonClaimedReward => m_Data.State == EventState.ExistRewardNotClaimed;
    public TimeSpan AnticipationTime => m_Data.StartingTime - Now;
    public TimeSpan RemainingTime => IsOver ? TimeSpan.Zero : EndingTime - Now;

    public bool ExistNonJoinedEvent =>
        m_Data.State == EventState.EventRunningWithoutPlayer || (HasStarted && !IsOver && !IsPlayerOnEvent && !ExistNonClaimedReward);

    protected abstract TConfig Config { get; }
    protected abstract IEventManagerScheduler Scheduler { get; }

    /// <summary>The player is in as soon as it runs.</summary>
    protected abstract bool AutoJoinEvent { get; }

    /// <summary>It is announced as soon as it is scheduled.</summary>
    protected abstract bool AutoAnticipationTime { get; }

    /// <summary>The next one is scheduled without waiting for <see cref="ClaimEvent"/>.</summary>
    protected abstract bool AutoResetOnEnd { get; }

    /// <summary>Who has joined stays in, though by his clock the event has not begun. Else it is scheduled again.</summary>
    protected virtual bool OutlastsWrongClock => true;

    /// <summary>By so much, at most, the player can be in before the start.</summary>
    protected virtual TimeSpan OpensEarly => TimeSpan.Zero;

    protected float DurationInHours => m_Data.EventDurationInHours;
    protected DateTime EndingTime => m_Data.StartingTime.Plus(TimeSpan.FromHours(DurationInHours));

    /// <summary>
    /// The event's time. What the player has reached in it is too much to lose to a wrong clock:
    /// when he has joined, and it has not begun by the clock, then it lasts its time from now on.
    /// </summary>
    protected DateTime Now =>
        m_DateTimeProvider.Now + (HasOwnTime ? Longer(m_Data.ClockAhead, m_Data.StartingTime - m_DateTimeProvider.Now) : default);

    private bool HasOwnTime => OutlastsWrongClock && IsPlayerOnEvent && m_Data.StartingTime - m_DateTimeProvider.Now > OpensEarly;
    private bool HasStarted => m_Data.StartingTime < Now;
    private bool IsOver => EndingTime <= Now;

    private bool WasEndedByWrongClock => ExistNonClaimedReward && Occurrence.IsRunning(m_Data.StartingTime, DurationInHours, m_DateTimeProvider.Now);

    /// <summary>An event that the player has left runs by this clock, and he is in none, or in one that has not begun.</summary>
    private bool CanReturn =>
        (m_Data.State is EventState.NoEvent or EventState.AnticipationTime || IsPlayerOnEvent && m_Data.StartingTime > m_DateTimeProvider.Now)
        && leftEvents.HasRunning<TData>(m_DateTimeProvider.Now);

    public void Initialize() => InitializeEventData();

    /// <summary>Takes one step at most.</summary>
    public void Tick()
    {
        if (!IsInitialized)
            return;
        if (WasEndedByWrongClock)
        {
            InitializeEventData();
            return;
        }
        if (CanReturn)
        {
            LeaveEvent();
            return;
        }
        switch (m_Data.State)
        {
            case EventState.NoEvent:
                if (AutoAnticipationTime || AnticipationTime.TotalHours <= Config.AnticipationTimeInHours)
                    m_Data.State = EventState.AnticipationTime;
                break;
            case EventState.AnticipationTime:
                if (HasStarted || IsEarlyAccess)
                    Start();
                break;
            case EventState.EventRunningWithoutPlayer:
                if (IsOver)
                    ResetEvent();
                break;
            case EventState.PlayerInEvent:
                m_Data.ClockAhead = Now - m_DateTimeProvider.Now;
                if (Now < m_Data.StartingTime && !IsEarlyAccess)
                    LeaveEvent();
                else if (IsOver)
                    FinishEvent();
                else
                    TickPlayerInEvent();
                break;
            case EventState.ExistRewardNotClaimed:
                if (AutoResetOnEnd)
                    LeaveEvent();
                break;
            case EventState.MatchMaking or EventState.Claimable or EventState.Claimed:
                break;
            default:
                Log.Exception(new ArgumentOutOfRangeException(nameof(m_Data.State), m_Data.State, null));
                break;
        }
    }

    public virtual void Dispose() => IsInitialized = false;

    /// <summary>An occurrence was scheduled: for the first time, or again at a start of the game while it is announced.</summary>
    protected virtual void InitializeNewEventData(bool eventNotShown, bool isAnticipationTime) { }

    /// <summary>At every start of the game and after every reset, whatever the state.</summary>
    protected virtual void InitializeEventDataInternal() { }

    protected virtual void TickPlayerInEvent() { }

    protected virtual void FinishEvent() => m_Data.State = EventState.ExistRewardNotClaimed;

    /// <summary>An override refuses by not calling this one, and is asked again in the next frame.</summary>
    protected virtual void JoinEvent()
    {
        m_Data.State = EventState.PlayerInEvent;
        OnPlayerJoinedEvent.Invoke();
    }

    protected virtual void ResetEvent()
    {
        m_Data.EventId = 0;
        m_Data.State = EventState.NoEvent;
        InitializeEventData();
    }

    protected void ClaimEvent() => LeaveEvent();

    /// <summary>Resets it. What the player has reached is put by: a wrong clock may be the reason.</summary>
    protected void LeaveEvent()
    {
        if (IsPlayerOnEvent || ExistNonClaimedReward)
            leftEvents.Keep(m_Data);
        ResetEvent();
    }

    /// <summary>The player is in an event again that he had left.</summary>
    protected virtual void ReturnTo(TData left)
    {
        Json.Record.Copy(left, m_Data, except: typeof(BaseData));
        m_Data.State = EventState.PlayerInEvent;
    }

    private static TimeSpan Longer(TimeSpan a, TimeSpan b) => a > b ? a : b;

    private void Start()
    {
        if (IsOver)
            ResetEvent();
        else if (AutoJoinEvent)
            JoinEvent();
        else
            m_Data.State = EventState.EventRunningWithoutPlayer;
    }

    private void InitializeEventData()
    {
        IsInitialized = false;
        if (WasEndedByWrongClock)
            m_Data.State = EventState.PlayerInEvent;
        if (m_Data.State is EventState.NoEvent or EventState.AnticipationTime)
        {
            if (leftEvents.TakeRunning<TData>(m_DateTimeProvider.Now) is { } left)
                ReturnTo(left);
            else
                Schedule();
        }
        InitializeEventDataInternal();
        IsInitialized = true;
        OnManagerInitialized.Invoke();
        CatchUp();
    }

    private void Schedule()
    {
        var before = m_Data.State;
        Scheduler.InitializeDateEventData();
        if (!AutoAnticipationTime && !IsAnticipationPeriod)
            return;
        if (m_Data.EventId == 0)
        {
            var random = new Random(Now.GetHashCode());
            m_Data.EventId = (long)random.Next() << 32 | (long)random.Next();
        }
        InitializeNewEventData(eventNotShown: before == EventState.NoEvent, isAnticipationTime: before == EventState.AnticipationTime);
    }

    /// <summary>Takes all the steps that are due, as after days away. A reset on the way leaves the rest to the loop that is running.</summary>
    private void CatchUp()
    {
        if (m_CatchingUp)
            return;
        m_CatchingUp = true;
        try
        {
            for (int step = 0; step < MaxCatchUpSteps; step++)
            {
                var before = (m_Data.State, m_Data.StartingTime);
                Tick();
                if (before == (m_Data.State, m_Data.StartingTime))
                    break;
            }
        }
        finally
        {
            m_CatchingUp = false;
        }
    }
}
