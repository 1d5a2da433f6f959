using System.Text;
using System.Text.Json;
using BackendHttp;

namespace Tumbrix.Backend;

/// <summary>The server's last answer to a feature, kept among the preferences, so that there is something to show before the next one.</summary>
public static class KeptAnswers
{
    public static void Store(string key, object answer) => Prefs.Set(key, Encoding.UTF8.GetString(WireJson.Write(answer)));

    /// <summary>Null where none is kept, or it can't be read: the next answer replaces it.</summary>
    public static T? Load<T>(string key)
        where T : class
    {
        try
        {
            return Prefs.Text(key) is { Length: > 0 } text ? WireJson.Read<T>(Encoding.UTF8.GetBytes(text)) : null;
        }
        catch (JsonException e)
        {
            Log.Warn($"The answer kept as '{key}' can't be read: {e.Message}");
            return null;
        }
    }
}
