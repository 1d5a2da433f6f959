namespace Tumbrix.Shop;

/// <summary>The shop's coin products grow with the player's cards.</summary>
public interface IShopProductProgression
{
    /// <summary>They have grown, and nobody has told the player.</summary>
    bool ShouldPresentShopLevelUp();

    /// <summary>Answers the coins of the smallest product, now and before.</summary>
    UpgradedCoinIncome MarkShopLevelUpAsPresented();
}

/// <summary>Before there is a shop.</summary>
public sealed class NullShopProductProgression : IShopProductProgression
{
    public bool ShouldPresentShopLevelUp() => false;

    public UpgradedCoinIncome MarkShopLevelUpAsPresented() => default;
}
