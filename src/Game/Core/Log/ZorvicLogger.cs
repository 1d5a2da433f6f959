/*
 * Writes debug lines and warnings only for code compiled with the development symbol, while errors
 * are written in every build, wrapped in a ZorvicException.
 */
using System.Diagnostics;

namespace Tumbrix.Core;

/// <summary>The game's own log. Errors are logged as exceptions, because only those reach the crash reports; nothing is ever thrown.</summary>
public static class ZorvicLogger
{
    /// <summary>
    /// A constant, because attribute arguments must be known at compile time.
    /// </summary>
    internal const string Development = "HAS_CHEATS_ENABLED";

    /// <summary>
    /// Without the symbol the compiler drops the whole call, arguments included, so no argument may
    /// have an effect that the game relies on.
    /// </summary>
    [Conditional(Development)]
    public static void LogDebug(string message) => Log.Info(message);

    [Conditional(Development)]
    public static void LogWarning(string message, object? context = null) => Log.Warn(message, context);

    public static void LogError(string message, object? context = null) => Log.Exception(new ZorvicException(message), context);

    public static void LogError(string message, ELogColor color) => LogError(GetColoredString(message, color));

    public static void LogException(string message) => LogError(message);

    /// <summary>
    /// The caught exception goes along as the inner one, which keeps its own stack trace.
    /// </summary>
    public static void LogException(string message, Exception exception) => Log.Exception(new ZorvicException(message, exception));

    public static string GetColoredString(string message, string color) => $"<color={color}>{message}</color>";

    public static string GetColoredString(string message, ELogColor color) => GetColoredString(message, color.ToString());
}
