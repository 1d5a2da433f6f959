/*
 * Answers prices from a table read once, when the store is made.
 */
using Newtonsoft.Json;

namespace Tumbrix.Engine;

/// <summary>Prices from content/store.json; nothing can be paid for.</summary>
internal sealed class LocalStore : IStore
{
    private readonly Dictionary<string, StorePrice> m_Prices = Content.Exists("store.json")
        ? JsonConvert.DeserializeObject<Dictionary<string, StorePrice>>(Content.Text("store.json"))!
        : [];

    /// <summary>
    /// An id that isn't in the table gets blank texts and zero.
    /// </summary>
    public StorePrice Price(string id) => m_Prices.GetValueOrDefault(id, new("", 0, ""));
}
