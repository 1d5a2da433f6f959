using Newtonsoft.Json.Linq;

namespace Tumbrix.Engine;

/// <summary>Answers from content/remote, a file for each record; one of the same name in the data folder wins member by member. A changed file counts from the next call.</summary>
public sealed class LocalConfig : IRemoteConfig
{
    public string ConfigurationId => "local";

    public T Get<T>() where T : class, new()
    {
        var record = new T();
        foreach (var text in TextsOf<T>()) Json.Record.Fill(record, text);
        return record;
    }

    public IReadOnlyList<T> All<T>() where T : class, new()
    {
        var list = new List<T>();
        if (TextsOf<T>().LastOrDefault() is not { } text) return list;
        foreach (var one in JArray.Parse(text))
        {
            var record = new T();
            Json.Record.Fill(record, one.ToString());
            list.Add(record);
        }
        return list;
    }

    private static IEnumerable<string> TextsOf<T>()
    {
        string file = $"remote/{typeof(T).Name}.json";
        if (Content.Exists(file)) yield return Content.Text(file);
        if (Files.Read(file) is { } own) yield return own;
    }
}
