/*
 * Lays out a narrow product: a plate, an inset area that receives the reward's view, and a price
 * button at the bottom. BuildWare sets the button and the pivot that the base class needs, and
 * Refresh chooses the plate by the product's label.
 */
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>A product of one reward, on a third of the page's width.</summary>
public class ShopProductTile : ShopProductViewBase
{
    public static readonly Vector2 Size = new(318, 424),
        PriceSize = new(274, 96),
        PricePlace = new(0, 32);

    protected Panel m_Plate = null!;

    protected override void BuildWare(Builder b)
    {
        b.Size(Size.X, Size.Y)
            .Panel(out m_Plate, "plate")
            .Child(out var item, c => c.Fill(new Edges(22, 134, 22, 20)))
            .PriceButton(out m_Buy, PriceSize, PricePlace, Align.Bottom);
        m_ItemViewPivot = item;
    }

    public override void Refresh()
    {
        base.Refresh();
        m_Plate.Style = Product.Label == ProductLabel.BestValue ? "plate-gold" : "plate";
    }
}
