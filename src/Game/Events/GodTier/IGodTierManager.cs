namespace Tumbrix.Events;

/// <summary>The league above all leagues.</summary>
public interface IGodTierManager
{
    /// <summary>It stands in the list of leagues, and its badges stand before names.</summary>
    bool IsFeatureEnabled { get; }

    /// <summary>There is a season to look at: the league's page has a third tab.</summary>
    bool IsEventEnabled { get; }

    /// <summary>What that tab shows. It is made once, fills its parent, and is enabled whenever the tab opens.</summary>
    ITemplate<Component>? LeagueTab { get; }

    /// <summary>He has joined the current season.</summary>
    bool IsUserParticipating { get; }

    /// <summary>Asks the server how the season stands, if there may be news.</summary>
    void SyncIfNeeded();
}

/// <summary>Without the feature nobody takes part.</summary>
public sealed class NullGodTierManager : IGodTierManager
{
    public bool IsFeatureEnabled => false;
    public bool IsEventEnabled => false;
    public ITemplate<Component>? LeagueTab => null;
    public bool IsUserParticipating => false;

    public void SyncIfNeeded() { }
}
