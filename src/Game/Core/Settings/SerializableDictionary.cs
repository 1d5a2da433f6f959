using Newtonsoft.Json;

namespace Tumbrix.Core;

/// <summary>A dictionary that is written as the list of its pairs.</summary>
public class SerializableDictionary<TKey, TValue> : IJsonHooks
    where TKey : notnull
{
    [JsonProperty("m_ValuePairs")]
    private List<KeyValue>? m_ValuePairs;

    [JsonIgnore]
    public Dictionary<TKey, TValue> Values { get; } = [];

    public TValue this[TKey key]
    {
        get => Values[key];
        set => Values[key] = value;
    }

    public void BeforeWriting() => m_ValuePairs = [.. Values.Select(p => new KeyValue { Key = p.Key, Value = p.Value })];

    public virtual void AfterReading()
    {
        Values.Clear();
        foreach (var pair in m_ValuePairs ?? [])
            Values.Add(pair.Key, pair.Value);
    }

    private struct KeyValue
    {
        public TKey Key;
        public TValue Value;
    }
}

/// <summary>Has an entry for each value of the enumeration, also for those that came later than the stored text.</summary>
public abstract class EnumDictionary<TEnum, TValue> : SerializableDictionary<TEnum, TValue>
    where TEnum : struct, Enum
{
    protected abstract TValue DefaultValue { get; }

    public override void AfterReading()
    {
        base.AfterReading();
        foreach (var value in Enum.GetValues<TEnum>())
            Values.TryAdd(value, DefaultValue);
    }
}
