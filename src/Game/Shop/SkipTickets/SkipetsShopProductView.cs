namespace Tumbrix.Shop;

/// <summary>Who has never had a ticket is told what they are for before he buys some.</summary>
public sealed class SkipetsShopProductView : ShopProductTile
{
    [Inject]
    private SkipetsManager m_Manager = null!;

    protected override void OnButtonPressed()
    {
        if (m_Manager.WereSkipetsPurchased)
            base.OnButtonPressed();
        else
            m_UiSystem.Open<SkipetsPopup>()?.Initialize(Product, AnimatePurchase);
    }
}
