/*
 * Swaps the shop's coin products when the player's highest card tier rises, and remembers whether
 * that was shown to him. Initialize must run first, since it puts in the list that a later tier-up
 * takes out. OnCardTierUp then moves the highest tier, and MarkShopLevelUpAsPresented lets the
 * presented tier catch up.
 */
using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>Keeps the coin products of the player's highest card tier in the shop.</summary>
public sealed class CoinsIncomeShopProductProgressionController(
    CoinsIncomeManagerSettings settings,
    Lazy<ArmoryManager> armory,
    ShopManager shop,
    Lifetime lifetime
) : IShopProductProgression, IInitialize
{
    /// <summary>
    /// Kept in memory only and equal at the start, so a growth is pending only after a tier-up
    /// since then.
    /// </summary>
    private int m_HighestTier,
        m_HighestTierPresented;

    void IInitialize.Initialize()
    {
        armory.Value.OnCardTierUp.Listen(lifetime, OnCardTierUp);
        m_HighestTier = m_HighestTierPresented = armory.Value.HighestCardTier;
        shop.ApplyProductsModifier(new() { ShopProductsToAdd = settings.ProductsForCardTier(m_HighestTier) });
    }

    public bool ShouldPresentShopLevelUp() => m_HighestTierPresented < m_HighestTier;

    public UpgradedCoinIncome MarkShopLevelUpAsPresented()
    {
        // Read both amounts before the tiers are made equal, or the previous income would match
        // the current one.
        var income = new UpgradedCoinIncome(SmallestCoinAmount(m_HighestTier), SmallestCoinAmount(m_HighestTierPresented));
        m_HighestTierPresented = m_HighestTier;
        return income;
    }

    private void OnCardTierUp(int tier)
    {
        if (tier <= m_HighestTier)
            return;
        // The field still holds the old tier here, so going from 2 to 3 adds list 3 and removes
        // list 2. Set it only afterwards.
        shop.ApplyProductsModifier(
            new() { ShopProductsToAdd = settings.ProductsForCardTier(tier), ShopProductsToRemove = settings.ProductsForCardTier(m_HighestTier) }
        );
        m_HighestTier = tier;
    }

    private int SmallestCoinAmount(int tier)
    {
        var rewards = settings.ProductsForCardTier(tier).SelectMany(entry => entry.ProductConfig.Rewards).ToList();
        if (rewards.Count > 0)
            return rewards.Min(reward => reward.RewardTypeDef!.RewardType == ERewardConfigType.Coins ? reward.Amount : 0);
        ZorvicLogger.LogError("Insufficient amount of products configured in the shop level up upgrade");
        return 0;
    }
}
