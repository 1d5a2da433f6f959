using System.ComponentModel;
using Newtonsoft.Json;

namespace Tumbrix.Core;

/// <summary>Small values by key, kept together as one text among the settings.</summary>
public sealed class SaveManager
{
    private const string SaveKey = "_SAVE_";

    private static SaveManager? s_Instance;

    private readonly SaveDictionnary m_Data = Json.Plain.Read<SaveDictionnary>(Prefs.Text(StoreKey, "{}"))!;

    static SaveManager() => Headless.Ended += () => s_Instance = null;

    private SaveManager() { }

    public static SaveManager Instance => s_Instance ??= new();

    private static string StoreKey => Device.Product + SaveKey;

    public T? Get<T>(string key, T? defaultValue)
    {
        if (!m_Data.Values.TryGetValue(key, out string? text)) return defaultValue;
        return (T?)TypeDescriptor.GetConverter(typeof(T)).ConvertFromInvariantString(text);
    }

    public void Set<T>(string key, T? value)
    {
        m_Data.Values[key] = Convert.ToString(value, System.Globalization.CultureInfo.InvariantCulture) ?? "";
        Prefs.Set(StoreKey, Json.Plain.Write(m_Data));
    }

    private sealed class SaveDictionnary : IJsonHooks
    {
        [JsonProperty] private List<string> m_Keys = [], m_Values = [];

        [JsonIgnore] public Dictionary<string, string> Values { get; } = [];

        public void BeforeWriting() => (m_Keys, m_Values) = ([.. Values.Keys], [.. Values.Values]);

        public void AfterReading()
        {
            if (m_Keys.Count != m_Values.Count)
                throw new JsonSerializationException($"there are {m_Keys.Count} keys and {m_Values.Count} values after deserialization. Make sure that both key and value types are serializable.");
            for (int i = 0; i < m_Keys.Count; i++) Values.Add(m_Keys[i], m_Values[i]);
        }
    }
}
