/*
 * Puts a fixed prefix before each message and hands it to ZorvicLogger, which decides how it is
 * logged.
 */
using System.Diagnostics;

namespace Tumbrix.Core;

/// <summary>The log of one feature: each of its lines begins with the same words.</summary>
public sealed class ZorvicInstancedLogger(string prefix)
{
    private readonly string m_LoggerPrefix = prefix + ": ";

    /// <summary>
    /// Conditional on the same symbol as the method it calls, so that without it the caller does
    /// not even build the message.
    /// </summary>
    [Conditional(ZorvicLogger.Development)]
    public void LogDebug(string message) => ZorvicLogger.LogDebug(m_LoggerPrefix + message);

    [Conditional(ZorvicLogger.Development)]
    public void LogWarning(string message) => ZorvicLogger.LogWarning(m_LoggerPrefix + message);

    public void LogError(string message) => ZorvicLogger.LogError(m_LoggerPrefix + message);

    /// <summary>
    /// Only the message is coloured; the prefix stays outside.
    /// </summary>
    public void LogError(string message, ELogColor color) => ZorvicLogger.LogError(m_LoggerPrefix + ZorvicLogger.GetColoredString(message, color));

    public void LogException(string message, Exception exception) => ZorvicLogger.LogException(m_LoggerPrefix + message, exception);
}
