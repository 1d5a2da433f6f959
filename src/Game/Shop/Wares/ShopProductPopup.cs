/*
 * Shows a subclass's description of a product above a button with its price, and buys on a press.
 * The opener calls Initialize and may then set OnPurchaseFlowFinished.
 */
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Explains one product before it is bought. Whoever opens it initializes it.</summary>
public abstract class ShopProductPopup(string look, string titleKey) : UIScreen
{
    private Button m_ConfirmButton = null!;
    private ShopProduct m_ShopProduct = null!;
    private Action? m_OnPurchaseSuccessful;

    /// <summary>After a purchase, and after the callback of whoever opened it.</summary>
    public Action? OnPurchaseFlowFinished { get; set; }

    protected sealed override void Build(Builder b) => b.EventPopup(out _, this, look, titleKey, c =>
        {
            BuildDescription(c);
            c.Button(out m_ConfirmButton, "shop-buy", " ").Label("quiet", "StandIn_PlayMoney");
        });

    protected abstract void BuildDescription(Builder b);

    protected override void OnCreated() => m_ConfirmButton.OnClick(Confirm);

    public virtual void Initialize(ShopProduct shopProduct, Action? onPurchaseSuccessful)
    {
        m_ShopProduct = shopProduct;
        m_OnPurchaseSuccessful = onPurchaseSuccessful;
        // Drops the hook of an earlier opening, so a new one must be set after this call.
        OnPurchaseFlowFinished = null;
        m_ConfirmButton.ShowPrice(shopProduct.LocalizedPrice);
    }

    protected virtual void OnPurchaseSuccessful() => m_OnPurchaseSuccessful?.Invoke();

    private void Confirm()
    {
        // The popup closes whether or not the purchase succeeds; if Buy returns false, neither
        // callback runs.
        UI_Close();
        if (!m_ShopProduct.Buy())
            return;
        OnPurchaseSuccessful();
        OnPurchaseFlowFinished?.Invoke();
    }
}
