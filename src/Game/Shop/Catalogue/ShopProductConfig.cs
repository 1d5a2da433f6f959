namespace Tumbrix.Shop;

/// <summary>A product's place and look in the shop.</summary>
public sealed class ShopProductConfig
{
    public ProductConfig ProductConfig = null!;
    public EShopSection ShopSection;
    public int OrderInShopSection;
    public bool ShowEvenCannotBePurchased;
    public ProductLabel Label;
    public ITemplate<ShopProductViewBase> View = new Template<ShopProductTile>();

    /// <summary>One for each of the product's first rewards, in their order.</summary>
    public List<ShopRewardView> VisualRewards = [];

    /// <summary>For a view as wide as the page: its title, and the look that gives it colours and a picture.</summary>
    public string TitleKey = "",
        Look = "blue";

    public IEnumerable<string> Validate()
    {
        if (ProductConfig is null)
            yield return "an entry of the shop names no ProductConfig";
        else if (VisualRewards.Count > ProductConfig.Rewards.Count)
            yield return $"the shop shows more rewards than {ProductConfig.Id} holds";
    }
}

public enum ProductLabel
{
    None = 0,
    BestValue = 1,
}

public sealed class ShopRewardView
{
    /// <summary>None: the reward's own.</summary>
    public Sprite? ItemIcon;
    public string ItemNameKey = "",
        DescriptionKey = "";
    public ITemplate<ShopItemViewBase> View = new Template<ShopItemView>();

    /// <summary>The colour behind its picture on a tile.</summary>
    public string Glow = "#FFE9A0";
}
