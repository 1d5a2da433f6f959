/*
 * Holds the coin products by card tier, and picks the list for a tier.
 */
namespace Tumbrix.Shop;

/// <summary>The shop's coin products, one list for each card tier.</summary>
public sealed class CoinsIncomeManagerSettings : Asset
{
    public List<ShopProductConfigsPerTier> ShopProductConfigsPerTiers = [];

    /// <summary>
    /// A tier outside the lists takes the nearest one: with three lists, tier 7 gets index 2. With
    /// no list at all the clamp throws, which is why Validate asks for one.
    /// </summary>
    public List<ShopProductConfig> ProductsForCardTier(int tier) =>
        ShopProductConfigsPerTiers[Math.Clamp(tier, 0, ShopProductConfigsPerTiers.Count - 1)].ShopProductConfigs;

    public override IEnumerable<string> Validate() =>
        ShopProductConfigsPerTiers.Count == 0
            ? ["needs the products of one tier at least"]
            : ShopProductConfigsPerTiers.SelectMany(tier => tier.ShopProductConfigs).SelectMany(product => product.Validate());
}

public sealed class ShopProductConfigsPerTier
{
    public List<ShopProductConfig> ShopProductConfigs = [];
}
