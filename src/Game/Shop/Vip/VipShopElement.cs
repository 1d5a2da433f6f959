/*
 * Creates the club's view from its template under the given root, and keeps hold of it until
 * DestroyView.
 */
namespace Tumbrix.Shop;

/// <summary>The club's place in the shop.</summary>
public sealed class VipShopElement(ITemplate<Component> template) : IShopElement
{
    private Component? m_View;

    public EShopSection ShopSection => EShopSection.SpecialOffer;

    public int OrderInSection => 0;

    public void CreateView(Instantiator instantiator, ShopScreen shopScreen, Thing root, ShopSectionView? section, Action purchaseSuccessCallback) =>
        m_View = instantiator.Create(template, root);

    public void DestroyView()
    {
        m_View?.Destroy();
        // Once this is cleared, a second call finds nothing to destroy.
        m_View = null;
    }

    public void RefreshView() { }
}
