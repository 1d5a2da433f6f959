/*
 * Holds a dictionary from key to text in memory and mirrors it to one preference. The constructor
 * reads the whole store once; Get then answers from memory, while Set changes one entry and writes
 * all of them again. Subclasses decide only how a value becomes text and back, and their Read must
 * understand what their Write made.
 */
using Newtonsoft.Json;

namespace Tumbrix.Core;

/// <summary>Small values by key, kept together as one text among the settings.</summary>
public abstract class KeyValueStore
{
    private readonly string m_StoreKey;
    private readonly Pairs m_Data;

    private protected KeyValueStore(string suffix)
    {
        m_StoreKey = Device.Product + suffix;
        m_Data = Json.Plain.Read<Pairs>(Prefs.Text(m_StoreKey, "{}"))!;
    }

    /// <summary>
    /// The default is returned, not stored.
    /// </summary>
    public T? Get<T>(string key, T? defaultValue) => m_Data.Values.TryGetValue(key, out string? text) ? Read<T>(text) : defaultValue;

    public void Set<T>(string key, T? value)
    {
        m_Data.Values[key] = Write(value);
        Prefs.Set(m_StoreKey, Json.Plain.Write(m_Data));
    }

    protected abstract string Write<T>(T? value);

    protected abstract T? Read<T>(string text);

    /// <summary>
    /// Written as two parallel lists, where equal positions belong together; the hooks convert to
    /// and from the dictionary.
    /// </summary>
    private sealed class Pairs : IJsonHooks
    {
        [JsonProperty]
        private List<string> m_Keys = [],
            m_Values = [];

        [JsonIgnore]
        public Dictionary<string, string> Values { get; } = [];

        public void BeforeWriting()
        {
            m_Keys = [.. Values.Keys];
            m_Values = [.. Values.Values];
        }

        public void AfterReading()
        {
            if (m_Keys.Count != m_Values.Count)
                throw new JsonSerializationException(
                    $"there are {m_Keys.Count} keys and {m_Values.Count} values after deserialization. Make sure that both key and value types are serializable."
                );
            // A key that occurs twice in the stored text makes Add throw.
            for (int i = 0; i < m_Keys.Count; i++)
                Values.Add(m_Keys[i], m_Values[i]);
        }
    }
}
