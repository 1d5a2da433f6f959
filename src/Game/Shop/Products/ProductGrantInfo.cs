using Tumbrix.Progression;

namespace Tumbrix.Shop;

/// <summary>One purchase, as the store tells it.</summary>
/// <param name="LocalizedPrice">In the player's currency; 0 when the store names none.</param>
public sealed record ProductGrantInfo(string ProductId, double LocalizedPrice, string CurrencyCode, string TransactionId)
{
    public Dictionary<string, object> TrackingParameters(float unitCost) =>
        EconomyTracking.CreateProductParameters(ProductId, CurrencyCode, TransactionId, unitCost);
}

/// <summary>What a seller wants to find again when he hears of the purchase.</summary>
public class PurchaseMetadata;
