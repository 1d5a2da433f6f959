using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Tumbrix.Data;

/// <summary>Which preferences belong to the device. All others are the player's.</summary>
public sealed class DevicePreferences : Asset
{
    /// <summary>A key belongs to the device when it begins with one of these.</summary>
    public List<string> Beginnings = [];
}

/// <summary>
/// What features keep of the player in the <see cref="Prefs"/>: shields, unopened packs, counters, notes of what he is owed.
/// As a record it travels with him, and leaves this device when he does.
/// </summary>
public sealed class PreferencesData : BaseData, IPrefsKeeper
{
    /// <summary>An older game kept here, under his id, what a player had left when he logged out.</summary>
    private const string Shelf = "LeftBy/";

    private static readonly Lazy<List<string>> s_OfDevice = new(() => Content.Get<DevicePreferences>("backend/device-preferences")!.Beginnings);

    public Dictionary<string, object> Values { get; set; } = [];

    /// <summary>With which save each of them was changed or deleted last.</summary>
    public Dictionary<string, long> Changes { get; set; } = [];

    public bool Keeps(string key) =>
        !key.StartsWith(Shelf, StringComparison.Ordinal)
        && !s_OfDevice.Value.Exists(beginning => key.StartsWith(beginning, StringComparison.Ordinal));

    public object? Get(string key) => Values.GetValueOrDefault(key);

    public void Set(string key, object? value)
    {
        if (Equals(value, Get(key)))
            return;
        if (value is null)
            Values.Remove(key);
        else
            Values[key] = value;
        Save();
        Changes[key] = LastSave;
    }

    /// <summary>What an older game kept among the device's own preferences becomes the player's.</summary>
    public void TakeOver(string userId)
    {
        string his = $"{Shelf}{userId}/";
        foreach (var (key, value) in Prefs.Take(key => Keeps(key) || key.StartsWith(his, StringComparison.Ordinal)))
        {
            string own = key.StartsWith(his, StringComparison.Ordinal) ? key[his.Length..] : key;
            Set(own, Get(own) is { } known ? Better(known, value) : value);
        }
    }

    public override void InitFromDefaults() => (Values, Changes) = ([], []);

    /// <summary>A value that only one device has changed is as that one left it, deleted or not.</summary>
    public override void MergeWith(BaseData other)
    {
        var o = (PreferencesData)other;
        foreach (var (key, change) in o.Changes)
        {
            if (!IsNews(change, o, this))
                continue;
            long own = Changes.GetValueOrDefault(key);
            object? value = o.Get(key);
            if (IsNews(own, this, o))
                value =
                    Get(key) is { } known && value is not null ? Better(known, value, isLater: change > own)
                    : change > own ? value
                    : Get(key);
            if (value is null)
                Values.Remove(key);
            else
                Values[key] = value;
            Changes[key] = Math.Max(own, change);
        }
    }

    /// <summary>Saves are counted by each device for itself, and a copy names the last one that it has of each.</summary>
    private static bool IsNews(long change, BaseData from, BaseData to) =>
        from.Devices.Any(x => change <= x.Value && change > to.Devices.GetValueOrDefault(x.Key));

    /// <summary>Of two values that both count: the larger number, the later date, all that stands in either list; of other texts the later.</summary>
    private static object Better(object known, object other, bool isLater = false) =>
        (known, other) switch
        {
            (string a, string b) when AsDate(a) is { } x && AsDate(b) is { } y => x >= y ? a : b,
            (string a, string b) when AsList(a) is { } x && AsList(b) is { } y => new JArray(x.Union(y, JToken.EqualityComparer)).ToString(
                Newtonsoft.Json.Formatting.None
            ),
            (string, _) or (_, string) => isLater ? other : known,
            _ => Convert.ToDouble(other, CultureInfo.InvariantCulture) > Convert.ToDouble(known, CultureInfo.InvariantCulture) ? other : known,
        };

    private static long? AsDate(string text) => long.TryParse(text, CultureInfo.InvariantCulture, out long date) ? date : null;

    private static JArray? AsList(string text)
    {
        try
        {
            return text.StartsWith('[') ? JArray.Parse(text) : null;
        }
        catch (Newtonsoft.Json.JsonException)
        {
            return null;
        }
    }
}
