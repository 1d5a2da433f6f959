using Tumbrix.Core;

namespace Tumbrix.Events;

/// <summary>Walks an event through its life, a step each frame: announced, running, joined, over, and on to the next. All its state is in its record.</summary>
public abstract class EventManagerBase<TData, TConfig>(TData data, IDateTimeProvider dateTimeProvider) : IEventManager
    where TData : IEventData
    where TConfig : IEventConfiguration
{
    protected readonly TData m_Data = data;
    protected readonly IDateTimeProvider m_DateTimeProvider = dateTimeProvider;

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

    protected float DurationInHours => m_Data.EventDurationInHours;
    protected DateTime EndingTime => m_Data.StartingTime.Plus(TimeSpan.FromHours(DurationInHours));

    private DateTime Now => m_DateTimeProvider.Now;
    private bool HasStarted => m_Data.StartingTime < Now;
    private bool IsOver => EndingTime <= Now;

    public void Initialize() => InitializeEventData();

    /// <summary>Takes one step at most.</summary>
    public void Tick()
    {
        if (!IsInitialized)
            return;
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
                // The clock was set back.
                if (Now < m_Data.StartingTime && !IsEarlyAccess)
                    ResetEvent();
                else if (IsOver)
                    FinishEvent();
                else
                    TickPlayerInEvent();
                break;
            case EventState.ExistRewardNotClaimed:
                if (AutoResetOnEnd)
                    ResetEvent();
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

    protected void ClaimEvent() => ResetEvent();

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
        if (m_Data.State is EventState.NoEvent or EventState.AnticipationTime)
            Schedule();
        InitializeEventDataInternal();
        IsInitialized = true;
        OnManagerInitialized.Invoke();
        // After days away several steps are due at once.
        EventState before;
        do
        {
            before = m_Data.State;
            Tick();
        } while (m_Data.State != before);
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
}
