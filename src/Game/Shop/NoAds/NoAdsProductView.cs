using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>The product that ends the advertisements. A press opens its popup.</summary>
public sealed class NoAdsProductView : ShopProductBanner
{
    [Inject]
    private SkipetsManager m_SkipetsManager = null!;

    public override void Initialize(ShopProduct product, ShopSectionView? header, Action onPurchaseSuccessCallback)
    {
        base.Initialize(product, header, onPurchaseSuccessCallback);
        // The tickets are no reward of the product: its popup adds them.
        Create(new Template<RewardSlot>(x => x.Size = ShopItemSlot.Size), m_ItemViewPivot)
            .Show("icons/ticket", $"+{m_SkipetsManager.NbSkipetsWithNoAds}");
    }

    protected override void OnButtonPressed()
    {
        if (m_UiSystem.Open<NoAdsPopup>() is not { } popup)
            return;
        popup.Initialize(Product, null);
        // Only by then has it given the tickets, which the page must count.
        popup.OnPurchaseFlowFinished = AnimatePurchase;
    }
}
