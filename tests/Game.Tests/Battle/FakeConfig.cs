namespace Tumbrix.Tests;

/// <summary>Remote records as a test wants them; the others have their defaults.</summary>
internal sealed class FakeConfig(params object[] records) : IRemoteConfig
{
    public string ConfigurationId => "test";

    public T Get<T>()
        where T : class, new() => records.OfType<T>().FirstOrDefault() ?? new();

    public IReadOnlyList<T> All<T>()
        where T : class, new() => [.. records.OfType<T>()];
}
