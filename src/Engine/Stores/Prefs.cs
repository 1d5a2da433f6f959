using System.Globalization;
using System.Text;
using Newtonsoft.Json;

namespace Tumbrix.Engine;

/// <summary>Keeps the values that are not this device's own, each a text or a number.</summary>
public interface IPrefsKeeper
{
    bool Keeps(string key);

    object? Get(string key);

    /// <param name="value">Null deletes.</param>
    void Set(string key, object? value);
}

/// <summary>
/// Small settings by key. A change can be read at once. It reaches the disk together with whatever else is saved next
/// (see <see cref="Saves"/>), and by itself a second later.
/// </summary>
public static class Prefs
{
    private const string FileName = "prefs.json";
    private const double Delay = 1;

    private static readonly JsonSerializer s_Serializer = new() { Formatting = Formatting.Indented };
    private static readonly StringBuilder s_Text = new();
    private static Dictionary<string, object>? s_Values;
    private static double? s_ChangedAt;

    /// <summary>Without one the device keeps them all.</summary>
    public static IPrefsKeeper? Keeper { get; set; }

    private static Dictionary<string, object> Values => s_Values ??= Load();

    public static int Int(string key, int otherwise = 0) => Find(key) is long n ? (int)n : otherwise;

    public static float Float(string key, float otherwise = 0) => Find(key) is double n ? (float)n : otherwise;

    public static string Text(string key, string otherwise = "") => Find(key) as string ?? otherwise;

    /// <summary>Null where none is kept, or what is kept is no date.</summary>
    public static DateTime? Date(string key)
    {
        try
        {
            return long.TryParse(Text(key), CultureInfo.InvariantCulture, out long binary) ? DateTime.FromBinary(binary) : null;
        }
        catch (ArgumentException)
        {
            return null;
        }
    }

    public static void Set(string key, DateTime value) => Change(key, value.ToBinary().ToString(CultureInfo.InvariantCulture));

    public static void Set(string key, int value) => Change(key, (long)value);

    public static void Set(string key, float value) => Change(key, (double)value);

    public static void Set(string key, string value) => Change(key, value);

    public static bool Has(string key) => Find(key) is not null;

    public static void Delete(string key)
    {
        if (Keeper?.Keeps(key) == true)
            Keeper.Set(key, null);
        if (Values.Remove(key))
            s_ChangedAt ??= Time.RealNow;
    }

    /// <summary>Takes values out of the device's own.</summary>
    public static Dictionary<string, object> Take(Func<string, bool> which)
    {
        var taken = Values.Where(pair => which(pair.Key)).ToDictionary();
        foreach (string key in taken.Keys)
            Values.Remove(key);
        if (taken.Count > 0)
            s_ChangedAt ??= Time.RealNow;
        return taken;
    }

    /// <summary>What has changed doesn't wait its second, but goes at the end of this frame.</summary>
    public static void Save() => s_ChangedAt -= Delay;

    internal static void HandOver(bool isUrgent)
    {
        if (s_ChangedAt is not { } at || !isUrgent && Time.RealNow - at < Delay)
            return;
        s_ChangedAt = null;
        s_Serializer.Serialize(new StringWriter(s_Text.Clear(), CultureInfo.InvariantCulture), Values);
        Saves.Write(FileName, s_Text.ToString());
    }

    internal static void Reset()
    {
        s_Values = null;
        s_ChangedAt = null;
        Keeper = null;
    }

    /// <summary>What the keeper has not taken over yet is still here.</summary>
    private static object? Find(string key) => Keeper?.Get(key) ?? Values.GetValueOrDefault(key);

    private static void Change(string key, object value)
    {
        if (Keeper?.Keeps(key) == true)
        {
            Keeper.Set(key, value);
            return;
        }
        if (Values.TryGetValue(key, out var old) && old.Equals(value))
            return;
        Values[key] = value;
        s_ChangedAt ??= Time.RealNow;
    }

    private static Dictionary<string, object> Load()
    {
        try
        {
            if (Saves.Read(FileName) is { } text)
            {
                var settings = new JsonSerializerSettings { DateParseHandling = DateParseHandling.None };
                var read = JsonConvert.DeserializeObject<Dictionary<string, object>>(text, settings) ?? [];
                return read.Where(pair => pair.Value is not null).ToDictionary();
            }
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The settings start anew: {e.Message}");
            Files.PutAside(FileName);
        }
        return [];
    }
}
