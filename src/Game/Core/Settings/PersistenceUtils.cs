using Newtonsoft.Json;

namespace Tumbrix.Core;

/// <summary>Keeps a small value in the preferences, as JSON.</summary>
public static class PersistenceUtils
{
    /// <summary>What can't be written leaves the text that was there.</summary>
    public static void SaveData(string key, object value)
    {
        try
        {
            Prefs.Set(key, Json.Record.Write(value));
        }
        catch (JsonException e)
        {
            Log.Exception(e);
        }
    }

    /// <summary>None when there is no text, or one that can't be read.</summary>
    public static T? LoadData<T>(string key)
        where T : class
    {
        try
        {
            return Prefs.Text(key) is { Length: > 0 } text ? Json.Record.Read<T>(text) : null;
        }
        catch (JsonException e)
        {
            Log.Exception(e);
            return null;
        }
    }
}
