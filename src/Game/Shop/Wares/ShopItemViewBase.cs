namespace Tumbrix.Shop;

/// <summary>One reward on a product's view.</summary>
public abstract class ShopItemViewBase : Component
{
    public ProductRewardDefinition Reward { get; private set; } = null!;

    public virtual void Initialize(ShopItem shopItem) => Reward = shopItem.Reward;
}
