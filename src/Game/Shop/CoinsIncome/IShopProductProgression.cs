namespace Tumbrix.Shop;

/// <summary>The shop's coin products grow with the player's cards.</summary>
public interface IShopProductProgression
{
    /// <summary>They have grown, and nobody has told the player.</summary>
    bool ShouldPresentShopLevelUp();

    /// <summary>Answers the coins of the smallest product, now and before.</summary>
    UpgradedCoinIncome MarkShopLevelUpAsPresented();
}
