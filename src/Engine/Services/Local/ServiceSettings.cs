using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tumbrix.Engine;

/// <summary>What the local services answer, from services.json in the data folder. A change is seen at the next question.</summary>
internal sealed class ServiceSettings
{
    private const string FileName = "services.json";

    private readonly string m_Path = Files.PathOf(FileName);

    // Every video button asks several times a second, so an answer is looked up once.
    private readonly Dictionary<string, object?> m_Answers = [];
    private DateTime m_ReadAt;
    private JObject m_Values = [];

    /// <param name="path">Such as "ads.rewarded".</param>
    public T Get<T>(string path, T otherwise)
    {
        var values = Read();
        if (!m_Answers.TryGetValue(path, out object? answer))
            m_Answers[path] = answer = values.SelectToken(path)?.ToObject(typeof(T));
        return answer is T given ? given : otherwise;
    }

    private JObject Read()
    {
        var changed = File.GetLastWriteTimeUtc(m_Path);
        if (changed == m_ReadAt)
            return m_Values;
        m_ReadAt = changed;
        m_Answers.Clear();
        try
        {
            m_Values = Files.Read(FileName) is { } text ? JObject.Parse(text) : [];
        }
        catch (JsonException e)
        {
            Log.Error($"{Files.PathOf(FileName)}: {e.Message}");
        }
        return m_Values;
    }
}
