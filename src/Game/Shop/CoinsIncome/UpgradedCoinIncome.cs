namespace Tumbrix.Shop;

/// <summary>What a higher league brings.</summary>
public readonly record struct UpgradedCoinIncome(int CurrentCoinIncome, int PreviousCoinIncome);
