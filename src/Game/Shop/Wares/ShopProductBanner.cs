/*
 * Lays out a wide product: a banner, a row at its top left that receives the rewards' views, and a
 * price button at its bottom left. BuildWare must set m_Buy and m_ItemViewPivot, because the base
 * class's Initialize uses both.
 */
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>A product of several rewards, as wide as the page and with a picture of its own.</summary>
public class ShopProductBanner : ShopProductViewBase
{
    protected static readonly Vector2 s_PriceSize = new(412, 96),
        s_PricePlace = new(38, 36);

    protected ShopBanner m_Banner = null!;

    protected override void BuildWare(Builder b)
    {
        b.With(out m_Banner)
            .Row(out var items, _ => { }, gap: 20, align: Align.Left, size: new(560, ShopItemSlot.Size), at: new(38, -108), pin: Align.TopLeft)
            .PriceButton(out m_Buy, s_PriceSize, s_PricePlace, Align.BottomLeft);
        m_ItemViewPivot = items;
    }

    public override void Initialize(ShopProduct product, ShopSectionView? header, Action onPurchaseSuccessCallback)
    {
        // Set apart from the base class, which knows nothing of the banner.
        m_Banner.Show(product.ShopProductConfig.TitleKey, product.ShopProductConfig.Look);
        base.Initialize(product, header, onPurchaseSuccessCallback);
    }
}
