/*
 * Swaps the buy button for a purchased mark once the inventory knows the product as bought.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Stays in its place once it is taken, and says so.</summary>
public sealed class StarterPackShopProductView : ShopProductBanner
{
    [Inject]
    private InventoryManager m_InventoryManager = null!;

    private PurchasedMark m_Purchased = null!;

    public bool IsPurchased => m_InventoryManager.IsProductPurchased(Product.Id);

    protected override void BuildWare(Builder b)
    {
        base.BuildWare(b);
        // The mark uses the size and place of the price, as it stands in for the buy button there.
        b.Piece(out m_Purchased, null, s_PriceSize, s_PricePlace, Align.BottomLeft);
    }

    public override void Refresh()
    {
        base.Refresh();
        m_Buy.Active = !IsPurchased;
        m_Purchased.Active = IsPurchased;
    }
}
