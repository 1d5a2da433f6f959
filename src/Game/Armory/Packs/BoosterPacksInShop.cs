using Tumbrix.Shop;

namespace Tumbrix.Armory;

/// <summary>The shop sells the kinds of pack that this player can get.</summary>
public sealed class BoosterPacksInShop(BoosterPackConfigsContainer kinds, ShopManager shop) : IInitialize
{
    public void Initialize() => shop.ApplyProductsModifier(kinds.ProductModifier);
}
