namespace Tumbrix.Progression;

/// <summary>The wallet: the only one who changes the player's coins.</summary>
public sealed class CurrencyManager(PlayerData playerData)
{
    public Signal OnCoinsChanged { get; } = new();

    /// <summary>What was really added.</summary>
    public event Action<int>? OnCoinsAdded;

    public event Action<int>? OnCoinsRemoved;

    public int Coins => playerData.Coins;

    /// <summary>The balance stops at the largest number it can hold; nothing is ever added below zero.</summary>
    public void AddCoins(int coins, EGameLocation location, string? subPlacement = null, IReadOnlyDictionary<string, object>? extraParams = null)
    {
        int amount = Math.Min(int.MaxValue - Coins, coins);
        if (amount <= 0)
            return;
        SetCoins(Coins + amount);
        EconomyTracking.Track(location, subPlacement, Item.coins, amount, Coins, extraParams);
        OnCoinsAdded?.Invoke(amount);
    }

    /// <summary>Who spends has compared the price with <see cref="Coins"/> before; a price that is too high changes nothing.</summary>
    public void RemoveCoins(int coins, EGameLocation location, string? subPlacement = null, IReadOnlyDictionary<string, object>? extraParams = null)
    {
        if (coins <= 0 || !SetCoins(Coins - coins))
            return;
        EconomyTracking.Track(location, subPlacement, Item.coins, -coins, Coins, extraParams);
        OnCoinsRemoved?.Invoke(coins);
    }

    /// <summary>False when the balance was refused.</summary>
    internal bool SetCoins(int coins)
    {
        if (coins < 0)
        {
            Log.Exception(new OutOfCurrencyException($"Trying to set coins to a negative value when it isn't possible: {coins}"));
            return false;
        }
        playerData.Coins = coins;
        OnCoinsChanged.Invoke();
        return true;
    }

    /// <summary>No level before has brought so many.</summary>
    public bool HasNewCoinsRecord(int coins) => coins > playerData.HighestCoinsLootRecord;

    public void KeepCoinsRecord(int coins) => playerData.HighestCoinsLootRecord = Math.Max(playerData.HighestCoinsLootRecord, coins);
}
