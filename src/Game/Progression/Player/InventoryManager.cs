namespace Tumbrix.Progression;

/// <summary>What the player keeps for later: power-ups, and the products that he may buy only once.</summary>
public sealed class InventoryManager(InventoryData data)
{
    public int GetItems(EInventoryID id) => data.GetItems(id);

    /// <summary>Gives back the new count.</summary>
    public int AddElement(EInventoryID id, int amount) => data.AddItem(id, amount);

    public int RemoveElement(EInventoryID id, int amount) => data.RemoveItem(id, amount);

    public void AddProductToInventory(string productId) => data.AddProduct(productId);

    public bool IsProductPurchased(string productId) => data.HasProduct(productId);

    /// <summary>How many of these he has.</summary>
    public int GetPurchasedAmount(IEnumerable<string> productIds) => productIds.Count(data.HasProduct);
}
