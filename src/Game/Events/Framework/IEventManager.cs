namespace Tumbrix.Events;

/// <summary>A live event, as widgets and other features see it.</summary>
public interface IEventManager : IInitialize, ITick, IDisposable
{
    /// <summary>At the start, and again whenever the next occurrence is scheduled.</summary>
    Signal OnManagerInitialized { get; }

    Signal OnPlayerJoinedEvent { get; }

    bool IsInitialized { get; }
    bool IsAnticipationPeriod { get; }

    /// <summary>The player may join before the start.</summary>
    bool IsEarlyAccess { get; }

    /// <summary>The server is still looking for the other players.</summary>
    bool IsPendingPeriod { get; }

    /// <summary>Until the start; negative after it.</summary>
    TimeSpan AnticipationTime { get; }

    /// <summary>Until the end; zero after it.</summary>
    TimeSpan RemainingTime { get; }

    bool ExistNonJoinedEvent { get; }
    bool IsPlayerOnEvent { get; }
    bool ExistNonClaimedReward { get; }
}
