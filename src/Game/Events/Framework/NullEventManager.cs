/*
 * Stands in for a real manager behind the same interface: each flag is false, each method empty,
 * and the signals are not invoked here, so code waiting for OnManagerInitialized gets no call from
 * this class.
 */
namespace Tumbrix.Events;

/// <summary>An event that is switched off: it never comes.</summary>
public class NullEventManager : IEventManager
{
    public Signal OnManagerInitialized { get; } = new();

    public Signal OnPlayerJoinedEvent { get; } = new();

    public bool IsInitialized => false;
    public bool IsAnticipationPeriod => false;
    public bool IsEarlyAccess => false;
    public bool IsPendingPeriod => false;
    /// <summary>
    /// The largest span reads as endlessly far away; adding it to a present date would overflow.
    /// </summary>
    public TimeSpan AnticipationTime => TimeSpan.MaxValue;
    public TimeSpan RemainingTime => TimeSpan.MaxValue;
    public bool ExistNonJoinedEvent => false;
    public bool IsPlayerOnEvent => false;
    public bool ExistNonClaimedReward => false;

    public void Initialize() { }

    public void Tick() { }

    public void Dispose() { }
}
