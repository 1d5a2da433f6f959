/*
 * Tags each message and hands it to Log, unless the shared Level ranks above it.
 */
namespace Tumbrix.Backend;

/// <summary>Lines about the connection. They never carry tokens, passwords, keys, addresses or device ids.</summary>
public static class BackendLog
{
    /// <summary>
    /// The order does the filtering: at Warning (1), Info (0) is dropped and Error (2) passes; None
    /// (3) silences all three.
    /// </summary>
    public enum LogLevel
    {
        Info,
        Warning,
        Error,
        None,
    }

    public const string Tag = "[Backend] ";

    /// <summary>
    /// Level is static, so it would otherwise outlast the game that set it.
    /// </summary>
    static BackendLog() => App.Ended += () => Level = LogLevel.Info;

    public static LogLevel Level { get; set; }

    public static void LogInfo(string message)
    {
        if (Level <= LogLevel.Info)
            Log.Info(Tag + message);
    }

    public static void LogWarning(string message)
    {
        if (Level <= LogLevel.Warning)
            Log.Warn(Tag + message);
    }

    public static void LogError(string message)
    {
        if (Level <= LogLevel.Error)
            Log.Error(Tag + message);
    }
}
