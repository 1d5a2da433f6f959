namespace Tumbrix.Shop;

/// <summary>The shop as it is before features add to it.</summary>
public sealed class ShopProductsConfiguration : Asset
{
    private const int PlacesInSection = 100;

    public List<EShopSection> ShopSectionOrder = [];

    /// <summary>The elements of a section that is not named here stand directly on the page.</summary>
    public List<ShopSectionForType> ShopSectionViews = [];
    public List<ShopProductConfig> ShopProducts = [];

    public ShopSectionForType? GetSectionView(EShopSection section) => ShopSectionViews.Find(view => view.Section == section);

    public int GetProductsOrder(IShopElement a, IShopElement b) => PlaceOf(a) - PlaceOf(b);

    public override IEnumerable<string> Validate() => ShopProducts.SelectMany(product => product.Validate());

    private int PlaceOf(IShopElement element) => ShopSectionOrder.IndexOf(element.ShopSection) * PlacesInSection + element.OrderInSection;
}

/// <summary>How a section looks.</summary>
public sealed class ShopSectionForType
{
    public EShopSection Section;
    public ITemplate<ShopSectionView> View = new Template<ShopSectionView>();
    public ITemplate<ShopSectionHeaderView> Header = new Template<ShopSectionHeaderView>();

    /// <summary>Without a title there is no header.</summary>
    public string TitleKey = "";

    /// <summary>Three elements stand side by side; otherwise each takes the page's width.</summary>
    public bool HasTiles;
}
