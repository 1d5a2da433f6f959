namespace Tumbrix.Backend;

public enum BackendEnvironmentType
{
    Local,
    Dev,
    Staging,
    Prod,
}

/// <summary>Where a backend is. The server key is known to every copy of the game.</summary>
public sealed class BackendEnvironmentDefinition
{
    public BackendEnvironmentType Type;
    public string Scheme = "http",
        Host = "127.0.0.1",
        ServerKey = "";

    /// <summary>0 for the server that each game starts for itself.</summary>
    public int Port;

    public bool IsOwn => Port == 0;
}

public static class BackendEnvironmentTypeExtensions
{
    /// <summary>What the version text on the loading picture ends with.</summary>
    public static string ToStringSuffix(this BackendEnvironmentType? env)
    {
        if (env == null)
            Log.Error("There is no backend environment to name.");
        return env switch
        {
            BackendEnvironmentType.Staging => " (QA)",
            BackendEnvironmentType.Local or BackendEnvironmentType.Dev => " (Dev)",
            _ => "",
        };
    }
}
