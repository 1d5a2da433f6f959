/*
 * Shows a shop item as a square slot with its icon and, if it has one, its amount.
 */
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>A small reward among several.</summary>
public sealed class ShopItemSlot : ShopItemViewBase
{
    public const float Size = 120;

    private RewardSlot m_Slot = null!;

    protected override void Build(Builder b) => b.Size(Size, Size).RewardSlot(out m_Slot, Size);

    public override void Initialize(ShopItem shopItem)
    {
        // The base goes first, as Reward below comes from it.
        base.Initialize(shopItem);
        m_Slot.Show(shopItem.Icon, shopItem.HasAmount ? IconAmount.Format(Reward.Amount) : "");
    }
}
