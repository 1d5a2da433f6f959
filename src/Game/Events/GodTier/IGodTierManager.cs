namespace Tumbrix.Events;

/// <summary>The league above all leagues.</summary>
public interface IGodTierManager
{
    /// <summary>He has joined the current season.</summary>
    bool IsUserParticipating { get; }

    /// <summary>Asks the server how the season stands, if there may be news.</summary>
    void SyncIfNeeded();
}

/// <summary>Without the feature nobody takes part.</summary>
public sealed class NullGodTierManager : IGodTierManager
{
    public bool IsUserParticipating => false;

    public void SyncIfNeeded() { }
}
