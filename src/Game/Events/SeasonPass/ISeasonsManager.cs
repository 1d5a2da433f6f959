namespace Tumbrix.Events;

/// <summary>The season pass, as other features see it.</summary>
public interface ISeasonsManager
{
    bool IsFeatureEnabled { get; }

    /// <summary>It is known which season it is.</summary>
    bool IsInitialized { get; }

    event Action OnManagerInitialized;

    /// <summary>There whenever the feature is enabled and initialized.</summary>
    SeasonConfig? CurrentSeasonConfig { get; }

    SeasonsSettings Settings { get; }

    /// <summary>Ids of cards that this season hides.</summary>
    IReadOnlyList<int> CurrentSeasonCardBlacklist { get; }
}

public sealed class NullSeasonsManager : ISeasonsManager
{
    public bool IsFeatureEnabled => false;
    public bool IsInitialized => false;
    public event Action OnManagerInitialized
    {
        add { }
        remove { }
    }
    public SeasonConfig? CurrentSeasonConfig => null;
    public SeasonsSettings Settings { get; } = new();
    public IReadOnlyList<int> CurrentSeasonCardBlacklist => [];
}
