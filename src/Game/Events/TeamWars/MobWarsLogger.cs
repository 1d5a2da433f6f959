/*
 * Sends the war's debug messages through one shared logger with a yellow prefix.
 */
using Tumbrix.Core;

namespace Tumbrix.Events;

public static class MobWarsLogger
{
    private static readonly ZorvicInstancedLogger s_Logger = new(ZorvicLogger.GetColoredString("[MobWars]", ELogColor.Yellow));

    public static void Log(string message) => s_Logger.LogDebug(message);
}
