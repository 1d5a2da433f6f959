namespace Tumbrix.Engine;

/// <summary>The publisher's kit: its start, the player's consent, and what its own people may see.</summary>
public interface IPublisher
{
    /// <summary>Calls back once, soon if the kit has started already.</summary>
    void WhenReady(Lifetime until, Action ready);

    bool HasConsent { get; }

    /// <summary>Names of the tests that this player takes part in.</summary>
    IReadOnlyList<string> Cohorts { get; }

    bool DebugAccess { get; set; }

    bool DebugLogging { get; set; }

    void ShowPrivacySettings();
}
