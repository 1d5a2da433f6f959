namespace Tumbrix.Core;

public static class DictionaryExtensions
{
    /// <summary>A key that is there already is an error, and ends the adding.</summary>
    public static void AddRange<TKey, TValue>(this IDictionary<TKey, TValue> dict, IEnumerable<KeyValuePair<TKey, TValue>> pairs)
    {
        foreach (var (key, value) in pairs)
            dict.Add(key, value);
    }
}
