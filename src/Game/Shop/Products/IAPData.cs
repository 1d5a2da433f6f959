using Tumbrix.Data;

namespace Tumbrix.Shop;

/// <summary>Everything that the player has bought, by transaction.</summary>
public sealed class IAPData : BaseData
{
    public Dictionary<string, IAPProductData> IAPProducts { get; set; } = [];

    /// <summary>A transaction counts once.</summary>
    public void AddProduct(string transactionId, string productId, double price, double localizedPrice, string currencyCode, DateTime date)
    {
        if (IAPProducts.TryAdd(transactionId, new(productId, price, localizedPrice, currencyCode, date)))
            Save();
    }

    public override void InitFromDefaults() => IAPProducts = [];

    public override void MergeWith(BaseData other)
    {
        if (other is not IAPData o)
            return;
        foreach (var (transaction, product) in o.IAPProducts)
            IAPProducts.TryAdd(transaction, product);
    }
}

/// <param name="Price">In US dollars; 0 for a product that is no longer known.</param>
public sealed record IAPProductData(string ProductId, double Price, double LocalizedPrice, string CurrencyCode, DateTime PurchaseDate);
