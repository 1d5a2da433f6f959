namespace Tumbrix.Engine;

/// <summary>Values that can change without a new version of the game, a record for each feature.</summary>
public interface IRemoteConfig
{
    /// <summary>Which set of values is in force.</summary>
    string ConfigurationId { get; }

    /// <summary>A new record, with the members that the service holds; the others keep their defaults.</summary>
    T Get<T>()
        where T : class, new();

    /// <summary>Records that come in any number, in order.</summary>
    IReadOnlyList<T> All<T>()
        where T : class, new();
}
