using BackendHttp;

namespace Tumbrix.Events;

/// <summary>The race as the home page and the base see it. Its own screens take the <see cref="PiggyRaceManager"/>.</summary>
public interface IPiggyRaceManager : IEventManager
{
    Signal OnStateChanged { get; }

    EventState EventState { get; }
    PiggyRaceType PiggyRaceType { get; }
    TimeSpan PendingMaxTime { get; }

    /// <summary>Since he last looked at the race.</summary>
    bool HasPlayerProgressedTier { get; }
    bool LastSyncTooLongAgo { get; }

    /// <summary>None while races are switched off; so are the settings.</summary>
    PiggyRaceRace? Race { get; }
    PiggyRaceConfiguration? Settings { get; }

    void SyncRace();
    void TrackEventImpression();
}

public sealed class NullPiggyRaceManager : NullEventManager, IPiggyRaceManager
{
    public NullPiggyRaceManager(PiggyRaceNotifications notifications) => notifications.CancelAllNotifications();

    public Signal OnStateChanged { get; } = new();

    public EventState EventState => EventState.NoEvent;
    public PiggyRaceType PiggyRaceType => PiggyRaceType.ORIGINAL;
    public TimeSpan PendingMaxTime => TimeSpan.MinValue;
    public bool HasPlayerProgressedTier => false;
    public bool LastSyncTooLongAgo => false;
    public PiggyRaceRace? Race => null;
    public PiggyRaceConfiguration? Settings => null;

    public void SyncRace() { }

    public void TrackEventImpression() { }
}
