using System.Globalization;
using System.Text;
using Newtonsoft.Json;

namespace Tumbrix.Engine;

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

    private static Dictionary<string, object> Values => s_Values ??= Load();

    public static int Int(string key, int otherwise = 0) => Values.GetValueOrDefault(key) is long n ? (int)n : otherwise;

    public static float Float(string key, float otherwise = 0) => Values.GetValueOrDefault(key) is double n ? (float)n : otherwise;

    public static string Text(string key, string otherwise = "") => Values.GetValueOrDefault(key) as string ?? otherwise;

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

    public static bool Has(string key) => Values.ContainsKey(key);

    public static void Delete(string key)
    {
        if (Values.Remove(key))
            s_ChangedAt ??= Time.RealNow;
    }

    /// <summary>Gives each value its new key; one that gets none is deleted.</summary>
    public static void Rename(Func<string, string?> newKeyOf)
    {
        foreach (var (key, value) in Values.ToArray())
        {
            string? newKey = newKeyOf(key);
            if (newKey == key)
                continue;
            Delete(key);
            if (newKey is not null)
                Change(newKey, value);
        }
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
    }

    private static void Change(string key, object value)
    {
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
