namespace Tumbrix.Shop;

/// <summary>Anything that stands on the shop's page. It has a view only while the page is open.</summary>
public interface IShopElement
{
    EShopSection ShopSection { get; }

    int OrderInSection { get; }

    void CreateView(Instantiator instantiator, ShopScreen shopScreen, Thing root, ShopSectionView? section, Action purchaseSuccessCallback);

    void DestroyView();

    void RefreshView();
}
