/*
 * Filters log lines by one static level before passing them to the engine's log. The tagged
 * overloads also build the text themselves, with the tag in front, and do so only once the level
 * lets the line through.
 */
namespace Tumbrix.Core;

public enum GameLogLevel
{
    /// <summary>
    /// The order matters: a line is written when the current level is at or below its own. At
    /// Warning, for example, warnings and errors pass and infos are dropped.
    /// </summary>
    Info,
    Warning,
    Error,
    Disabled,
}

/// <summary>A log with levels and tags, for the frame of screens and the save records.</summary>
public static class GameLog
{
    private static GameLogLevel s_LogLevel = Default;

    /// <summary>
    /// Static state can outlive a run of the game, so a level set during one is put back to the
    /// default at its end.
    /// </summary>
    static GameLog() => App.Ended += () => s_LogLevel = Default;

    private static GameLogLevel Default => Device.IsDevelopment ? GameLogLevel.Info : GameLogLevel.Warning;

    public static void SetLogLevel(GameLogLevel level) => s_LogLevel = level;

    public static void Log(object? message, object? context = null)
    {
        if (s_LogLevel <= GameLogLevel.Info)
            Engine.Log.Info(message, context);
    }

    /// <summary>
    /// A call with a string first and a second argument binds here, so that second argument is
    /// taken as the message and not as the context.
    /// </summary>
    public static void Log(string? tag, object? message, object? context = null)
    {
        if (s_LogLevel <= GameLogLevel.Info)
            Engine.Log.Info(GetTagText(tag) + GetString(message), context);
    }

    public static void LogWarning(object? message, object? context = null)
    {
        if (s_LogLevel <= GameLogLevel.Warning)
            Engine.Log.Warn(message, context);
    }

    public static void LogWarning(string? tag, object? message, object? context = null)
    {
        if (s_LogLevel <= GameLogLevel.Warning)
            Engine.Log.Warn(GetTagText(tag) + GetString(message), context);
    }

    public static void LogError(object? message, object? context = null)
    {
        if (s_LogLevel <= GameLogLevel.Error)
            Engine.Log.Error(message, context);
    }

    public static void LogError(string? tag, object? message, object? context = null)
    {
        if (s_LogLevel <= GameLogLevel.Error)
            Engine.Log.Error(GetTagText(tag) + GetString(message), context);
    }

    public static void LogException(Exception exception, object? context = null)
    {
        // Exceptions count as errors, so only Disabled silences them.
        if (s_LogLevel <= GameLogLevel.Error)
            Engine.Log.Exception(exception, context);
    }

    private static string GetTagText(string? tag) => $"[{tag}] ";

    /// <summary>
    /// Numbers and dates are written the same way whatever the device's language: 1.5 never becomes
    /// 1,5. A null message gives a visible word instead of nothing.
    /// </summary>
    private static string GetString(object? message) =>
        message switch
        {
            null => "Null",
            IFormattable value => value.ToString(null, System.Globalization.CultureInfo.InvariantCulture),
            _ => message.ToString() ?? "Null",
        };
}
