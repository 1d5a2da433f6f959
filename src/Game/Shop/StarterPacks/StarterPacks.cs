using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>The shop's starter packs, of which the player may take each once.</summary>
public sealed class StarterPacks(ShopInAppProductsManager products, InventoryManager inventory)
{
    public List<ShopProduct> All => products.GetProductsBySection(EShopSection.StarterPack);

    public int Taken => inventory.GetPurchasedAmount(All.Select(pack => pack.Id));

    public bool AreAvailable => Taken < All.Count;
}
