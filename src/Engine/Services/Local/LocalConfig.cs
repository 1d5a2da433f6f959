using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tumbrix.Engine;

/// <summary>
/// Answers from content/remote, a file for each record class: one object, or a list of them. An item with "When" counts only from a level on
/// ("FromLevel") or on some days of the month ("Days": first and last). The texts "@year" and "@month" read as today's numbers.
/// A file of the same name in the data folder wins, member by member. A changed file counts from the next call.
/// </summary>
public sealed class LocalConfig(Audience audience) : IRemoteConfig
{
    private const string WhenKey = "When";

    private readonly Dictionary<string, (DateTime Changed, JToken? Items)> m_Read = [];

    public string ConfigurationId => "local";

    /// <summary>Later items overwrite what earlier ones have set.</summary>
    public T Get<T>()
        where T : class, new()
    {
        var record = new T();
        var (shipped, own) = Items<T>();
        foreach (var item in Holding<T>(shipped).Concat(Holding<T>(own)))
            Fill(record, item);
        return record;
    }

    public IReadOnlyList<T> All<T>()
        where T : class, new()
    {
        var (shipped, own) = Items<T>();
        var list = new List<T>();
        foreach (var item in Holding<T>(own ?? shipped))
        {
            var record = new T();
            Fill(record, item);
            list.Add(record);
        }
        return list;
    }

    /// <summary>An item as its record reads it on that day: without "When", and with numbers for year and month.</summary>
    public static JToken AsRecord(JToken item, DateTime today)
    {
        if (item.DeepClone() is not JObject record)
            return item;
        record.Remove(WhenKey);
        foreach (var value in record.Descendants().OfType<JValue>())
            value.Value = value.Value switch
            {
                "@year" => today.Year,
                "@month" => today.Month,
                var other => other,
            };
        return record;
    }

    private IEnumerable<JToken> Holding<T>(JToken? items)
    {
        IEnumerable<JToken> all = items as JArray ?? (IEnumerable<JToken>)(items is null ? [] : [items]);
        return all.Where(Holds<T>).Select(item => AsRecord(item, audience.Today));
    }

    private bool Holds<T>(JToken item)
    {
        try
        {
            return When.Of(item)?.Holds(audience) ?? true;
        }
        catch (JsonException e)
        {
            Log.Error($"remote/{typeof(T).Name}.json: {e.Message}");
            return false;
        }
    }

    private static void Fill(object record, JToken item)
    {
        try
        {
            Json.Record.Fill(record, item.ToString(Formatting.None));
        }
        catch (JsonException e)
        {
            Log.Error($"remote/{record.GetType().Name}.json: {e.Message}");
        }
    }

    private (JToken? Shipped, JToken? Own) Items<T>()
    {
        string file = $"remote/{typeof(T).Name}.json";
        return (Read(Content.PathOf(file)), Read(Files.PathOf(file)));
    }

    private JToken? Read(string path)
    {
        // The moment of a missing file is a fixed one, long ago: it is known like any other.
        var changed = File.GetLastWriteTimeUtc(path);
        if (m_Read.TryGetValue(path, out var known) && known.Changed == changed)
            return known.Items;
        JToken? items = null;
        try
        {
            if (File.Exists(path))
                items = JToken.Parse(File.ReadAllText(path));
        }
        catch (Exception e) when (e is JsonException or IOException)
        {
            Log.Error($"{path}: {e.Message}");
        }
        m_Read[path] = (changed, items);
        return items;
    }

    /// <summary>For whom an item is meant.</summary>
    public sealed record When(int FromLevel, int[]? Days)
    {
        private static readonly JsonSerializer s_Strict = new() { MissingMemberHandling = MissingMemberHandling.Error };

        /// <summary>Null for an item that is meant for everybody. A misspelt one throws, in place of opening its gate for all.</summary>
        public static When? Of(JToken item)
        {
            var when = (item as JObject)?[WhenKey]?.ToObject<When>(s_Strict);
            return when?.Days is { Length: not 2 } ? throw new JsonSerializationException("Days takes the first and the last day.") : when;
        }

        public bool Holds(Audience audience) =>
            audience.Level >= FromLevel && (Days is null || (audience.Today.Day >= Days[0] && audience.Today.Day <= Days[1]));
    }
}
