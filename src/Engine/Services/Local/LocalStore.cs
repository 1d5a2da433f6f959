namespace Tumbrix.Engine;

/// <summary>Asks a product's tier in play money; nothing can be paid for.</summary>
internal sealed class LocalStore(ServiceSettings settings) : IStore
{
    /// <summary>The code that is set aside for tests.</summary>
    public const string Currency = "XTS";

    public StorePrice Price(string id, double tier)
    {
        if (!settings.Get("store.available", true))
            return new("", 0, "");
        double amount = Math.Round(tier * settings.Get("store.rate", 1.0), 2);
        return new($"¤{amount:0.00}", amount, Currency);
    }
}
