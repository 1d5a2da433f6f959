namespace Tumbrix.Progression;

/// <summary>The wallet: the only one who changes the player's coins.</summary>
public sealed class CurrencyManager(PlayerData playerData)
{
    public event Action? OnCoinsChanged;
    /// <summary>What was really added.</summary>
    public event Action<int>? OnCoinsAdded;
    public event Action<int>? OnCoinsRemoved;

    public int Coins => playerData.Coins;

    /// <summary>The balance stops at the largest number it can hold; nothing is ever added below zero.</summary>
    public void AddCoins(int coins, EGameLocation location, string? subPlacement = null, IReadOnlyDictionary<string, object>? extraParams = null)
    {
        int amount = Math.Min(int.MaxValue - Coins, coins);
        if (amount <= 0) return;
        SetCoins(Coins + amount);
        OnCoinsAdded?.Invoke(amount);
    }

    /// <summary>Who spends has compared the price with <see cref="Coins"/> before.</summary>
    public void RemoveCoins(int coins, EGameLocation location, string? subPlacement = null, IReadOnlyDictionary<string, object>? extraParams = null)
    {
        SetCoins(Coins - coins);
        OnCoinsRemoved?.Invoke(coins);
    }

    internal void SetCoins(int coins)
    {
        if (coins < 0)
        {
            Log.Error($"Trying to set coins to a negative value when it isn't possible: {coins}");
            return;
        }
        playerData.Coins = coins;
        OnCoinsChanged?.Invoke();
    }

    /// <summary>Asks and, when it is beaten, stores the new record.</summary>
    public bool HasNewCoinsRecord(int coins)
    {
        if (playerData.HighestCoinsLootRecord >= coins) return false;
        playerData.HighestCoinsLootRecord = coins;
        return true;
    }
}
