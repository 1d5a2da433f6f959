namespace Tumbrix.Progression;

/// <summary>One change of a balance, as the publisher reads it: its public members are sent by name.</summary>
public sealed record ItemTransactionParameters
{
    public required ItemCode item { get; init; }
    public required int nbUnits { get; init; }
    public TransactionType transactionType { get; init; }
    public string? level { get; init; }
    public float unitCost { get; init; }
    public ItemCost? currencyUsed { get; init; }
    public required float balance { get; init; }
    public string? iapLocalCurrency { get; init; }
    public required EGameLocation placement { get; init; }
    public string? subPlacement { get; init; }
    public string? placementId { get; init; }
    public IReadOnlyDictionary<string, object?> eventContextProperties { get; init; } = new Dictionary<string, object?>();
}

public readonly record struct ItemCode(Item Code)
{
    public ItemType Type =>
        Code switch
        {
            Item.coins => ItemType.soft_currency,
            Item.stars or Item.no_ads or Item.avatar => ItemType.persistent,
            _ => ItemType.consumable,
        };
}

public enum ItemType
{
    soft_currency = 0,
    hard_currency = 1,
    consumable = 2,
    persistent = 3,
    other = 4,
    unknown = 5,
}

public enum TransactionType
{
    In = 0,
    Out = 1,
}

/// <summary>What was paid with.</summary>
public enum ItemCost
{
    IAP = 0,
}

/// <summary>The details of a purchase, on their way to the report of what it brought.</summary>
public sealed record InAppTrackingInfo(string PackId, float RewardCost, string IapLocalCurrency, string TransactionId)
{
    public ItemCost CurrencyUsed => ItemCost.IAP;
    public string? SubPlacement { get; init; }
}
