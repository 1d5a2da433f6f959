/*
 * Shows a single reward large, with its picture in a coloured glow. Build gives the name and the
 * amount the same place at the bottom, and puts a separate count in the corner of the glow.
 * Initialize fills the name or the amount, never both, so the two don't overlap.
 */
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>The one reward of a tile: its picture in a glow, and below it its name, or else its amount.</summary>
public sealed class ShopItemView : ShopItemViewBase
{
    private Panel m_Glow = null!;
    private Image m_ItemIcon = null!;
    private Text m_ItemName = null!,
        m_Amount = null!,
        m_Count = null!;

    protected override void Build(Builder b) =>
        b.Fill()
            .Child("Glow", c =>
                c.Strip(Align.Top, 210)
                    .Panel(out m_Glow, "shop-glow")
                    .Image("pictures/rays", i => i.Alpha = 0.55f, size: new(206))
                    .Image(out m_ItemIcon, size: new(206))
                    .Label(out m_Count, "number", "", Align.Right, size: new(140, 56), at: new(-14, 6), pin: Align.BottomRight)
            )
            .Label(out m_ItemName, "shop-name", "", size: new(286, 56), pin: Align.Bottom)
            .Label(out m_Amount, "shop-amount", "", size: new(286, 56), pin: Align.Bottom);

    public override void Initialize(ShopItem shopItem)
    {
        base.Initialize(shopItem);
        string nameKey = shopItem.ShopRewardView.ItemNameKey;
        // This decides where the amount goes: a named item keeps its name below and shows, say, x3
        // in the corner, while one without a name shows the amount below instead.
        bool hasName = nameKey.Length > 0;
        m_Glow.Face = Palette.Of(shopItem.ShopRewardView.Glow);
        m_ItemIcon.Sprite = shopItem.Icon;
        m_ItemName.Value = hasName ? Localization.GetTranslation(nameKey) : "";
        // Coins are written as a bare number, and other rewards as a multiple.
        string times = Reward.RewardTypeDef!.RewardType == ERewardConfigType.Coins ? "" : "x";
        (hasName ? m_Count : m_Amount).Value = shopItem.HasAmount ? times + NumberAbbreviation.SimpleFormat(Reward.Amount) : "";
    }
}
