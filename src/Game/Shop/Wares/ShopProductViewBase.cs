/*
 * Builds a product's view through the subclass's BuildWare, fills it in Initialize and sells on a
 * press of the price button. BuildWare must set m_Buy and m_ItemViewPivot, which Initialize uses
 * to hear presses and to parent the rewards' views. After a successful purchase the rewards are
 * emitted in turn and PurchaseSuccessCallback runs last, or at once when the emitter knows no
 * receiver.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>A product on show: its rewards and its price. A press buys it, and the rewards fly to their counters one after the other.</summary>
public abstract class ShopProductViewBase : Component
{
    [Inject]
    private RewardsEmitter m_RewardsEmitter = null!;

    [Inject]
    protected UIFrame m_UiSystem = null!;

    protected PriceButton m_Buy = null!;

    /// <summary>The parent of the rewards' views.</summary>
    protected Thing m_ItemViewPivot = null!;

    private readonly List<ShopItemViewBase> m_Items = [];
    private Node m_Label = null!;
    private ShopSectionView? m_Header;

    protected ShopProduct Product { get; private set; } = null!;

    protected Action PurchaseSuccessCallback { get; private set; } = null!;

    protected sealed override void Build(Builder b)
    {
        BuildWare(b);
        b.Sticker(out _, "Shop_highlight");
        // Found as the last child, so nothing may be added between the sticker and this line.
        m_Label = Children[^1];
        // Lower than elsewhere: the chip of the section's heading stands right above it.
        m_Label.Rect.Anchored = new(10, 0);
    }

    protected abstract void BuildWare(Builder b);

    /// <summary>
    /// Meant for one call on each view, since every call adds a press handler and a set of reward
    /// views.
    /// </summary>
    public virtual void Initialize(ShopProduct product, ShopSectionView? header, Action onPurchaseSuccessCallback)
    {
        Product = product;
        Name = product.Id;
        m_Header = header;
        PurchaseSuccessCallback = onPurchaseSuccessCallback;
        m_Buy.Clicked += OnButtonPressed;
        foreach (var item in product.Items)
        {
            m_Items.Add(Create(item.ShopRewardView.View, m_ItemViewPivot));
            m_Items[^1].Initialize(item);
        }
        Refresh();
    }

    public virtual void Refresh()
    {
        m_Buy.ShowMoney(Product.LocalizedPrice);
        m_Label.Active = Product.Label == ProductLabel.BestValue;
    }

    protected virtual void OnButtonPressed()
    {
        if (Product.Buy())
            AnimatePurchase();
    }

    protected void AnimatePurchase()
    {
        if (m_RewardsEmitter.ExistAnyReceiverForRewards(m_Items.Select(item => item.Reward.RewardTypeDef!.RewardType).ToHashSet()))
            Run(SendRewards());
        else
            PurchaseSuccessCallback();
    }

    private IEnumerator<Wait> SendRewards()
    {
        foreach (var item in m_Items)
        {
            bool hasLanded = false,
                // A pack is opened by taps.
                isBlocking = item.Reward.RewardTypeDef!.RewardType != ERewardConfigType.CardsPack;
            if (isBlocking)
                m_UiSystem.RequestUIInteractionBlock();
            // The finally pairs the block with its release, also when emitting throws.
            try
            {
                item.PunchScale(new(0.12f), 0.3f, 1);
                m_RewardsEmitter.EmitParticles(
                    item.Reward,
                    item.Position,
                    _ => m_Header?.HeaderView?.OnPurchaseSingleParticleEnd(),
                    () => hasLanded = true
                );
                // The next reward starts only when the emitter has reported this one's end.
                yield return Wait.Until(() => hasLanded);
            }
            finally
            {
                if (isBlocking)
                    m_UiSystem.RequestUIInteractionUnblock();
            }
        }
        PurchaseSuccessCallback();
    }
}
