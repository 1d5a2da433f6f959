using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tumbrix.Engine;

/// <summary>
/// Answers from content/remote, a file for each record class: one object, or a list of them. A file of the same name in the
/// data folder wins, for a single object member by member. A changed file counts from the next call.
/// </summary>
public sealed class LocalConfig : IRemoteConfig
{
    private readonly Dictionary<string, (DateTime Changed, JToken? Items)> m_Read = [];

    public string ConfigurationId => "local";

    public T Get<T>()
        where T : class, new()
    {
        var record = new T();
        var (shipped, own) = Items<T>();
        Fill(record, shipped is JArray s ? s.FirstOrDefault() : shipped);
        Fill(record, own is JArray o ? o.FirstOrDefault() : own);
        return record;
    }

    public IReadOnlyList<T> All<T>()
        where T : class, new()
    {
        var (shipped, own) = Items<T>();
        var items = own ?? shipped;
        var list = new List<T>();
        foreach (var item in items as JArray ?? (items is null ? [] : [items]))
        {
            var record = new T();
            Fill(record, item);
            list.Add(record);
        }
        return list;
    }

    private static void Fill(object record, JToken? item)
    {
        if (item is null)
            return;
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
}
