namespace Tumbrix.Shop;

/// <summary>A section of the page: a header over its elements. Without elements it takes no room.</summary>
public class ShopSectionView : Component
{
    private const float Gap = 27;

    private Grid m_Tiles = null!;
    private Column m_Banners = null!;

    public EShopSection Type { get; private set; }

    public ShopSectionHeaderView? HeaderView { get; private set; }

    /// <summary>The parent of its elements' views.</summary>
    public Thing Root => m_Tiles.Active ? m_Tiles : m_Banners;

    protected virtual bool HasWares => Root.Children.Any(view => view.Active);

    protected override void Build(Builder b) =>
        b.With<Column>(c => c.Gap = 22)
            .Grid(out m_Tiles, _ => { }, ShopProductTile.Size, columns: 3, gap: Gap)
            .Column(out m_Banners, _ => { }, gap: 34);

    public void Initialize(ShopSectionForType look)
    {
        Type = look.Section;
        Name = $"{Type}Section";
        m_Tiles.Active = look.HasTiles;
        m_Banners.Active = !look.HasTiles;
        if (look.TitleKey.Length == 0)
            return;
        HeaderView = Create(look.Header, this);
        HeaderView.ToBack();
        HeaderView.Initialize(look);
    }

    // Its elements come after it was made.
    protected override void OnStart() => Refresh();

    public void Refresh()
    {
        Active = HasWares;
        HeaderView?.Refresh();
    }
}
