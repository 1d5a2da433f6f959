using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tumbrix.Engine;

/// <summary>What the local services answer, from services.json in the data folder. A change is seen at the next question.</summary>
internal sealed class ServiceSettings
{
    private const string FileName = "services.json";

    private DateTime m_ReadAt;
    private JObject m_Values = [];

    /// <param name="path">Such as "ads.rewarded".</param>
    public T Get<T>(string path, T otherwise) => Read().SelectToken(path) is { } value ? value.ToObject<T>()! : otherwise;

    private JObject Read()
    {
        var changed = File.GetLastWriteTimeUtc(Files.PathOf(FileName));
        if (changed == m_ReadAt)
            return m_Values;
        m_ReadAt = changed;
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
