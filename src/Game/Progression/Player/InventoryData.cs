/*
 * Stores the player's power-up counts and the ids of products already given, and InventoryManager
 * reaches both through the methods here. Changes made through AddItem, RemoveItem and AddProduct
 * are saved at once, while InitFromDefaults and MergeWith only alter memory.
 */
using Newtonsoft.Json;
using Tumbrix.Data;

namespace Tumbrix.Progression;

public enum EInventoryID
{
    DoubleShootPowerUp = 0,
    FireRatePowerUp = 1,
    FasterFeverPowerUp = 2,
    GatesPowerUp = 3,
}

/// <summary>How many power-ups the player owns, and which products of the shop he was given.</summary>
public sealed class InventoryData : BaseData
{
    /// <summary>
    /// Json.NET skips private fields unless they are marked. It writes enum keys by name, so a
    /// renamed member no longer matches stored counts.
    /// </summary>
    [JsonProperty]
    private Dictionary<EInventoryID, int> m_Items = [];

    /// <summary>The products, by their ids. The numbers mean nothing.</summary>
    [JsonProperty]
    private Dictionary<string, int> m_Storage = [];

    public int GetItems(EInventoryID id) => m_Items.GetValueOrDefault(id);

    public int AddItem(EInventoryID id, int amount)
    {
        // The sum is taken as long, so a count near int.MaxValue stops there instead of wrapping
        // to a negative.
        m_Items[id] = (int)Math.Clamp((long)GetItems(id) + amount, 0, int.MaxValue);
        Save();
        return m_Items[id];
    }

    public int RemoveItem(EInventoryID id, int amount)
    {
        if (m_Items.TryGetValue(id, out int owned))
        {
            if (owned < amount)
                Log.Exception(new InvalidOperationException($"The player has not enough {owned} items of {id} to remove {amount}"));
            // Removing 5 from 2 leaves 0, never -3.
            m_Items[id] = Math.Max(0, owned - amount);
        }
        else
            Log.Exception(new InvalidOperationException($"The player has not items of {id} in the inventory to remove {amount}"));
        Save();
        return GetItems(id);
    }

    public bool HasProduct(string productId) => m_Storage.ContainsKey(productId);

    public void AddProduct(string productId)
    {
        if (m_Storage.TryAdd(productId, 1))
            Save();
    }

    public override void InitFromDefaults()
    {
        m_Items = [];
        m_Storage = [];
    }

    public override void MergeWith(BaseData other)
    {
        var o = (InventoryData)other;
        // The larger count wins; adding them would double items that both copies share.
        foreach (var (id, count) in o.m_Items)
            m_Items[id] = Math.Max(GetItems(id), count);
        // A product that is sold once stays sold on the player's other devices.
        foreach (var (id, value) in o.m_Storage)
            m_Storage.TryAdd(id, value);
    }
}
