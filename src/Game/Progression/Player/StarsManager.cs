namespace Tumbrix.Progression;

/// <summary>The player's stars: his points in the league. They are only ever added.</summary>
public sealed class StarsManager(PlayerData playerData) : ICHEATStarsManager
{
    /// <summary>Where they were won, and how many.</summary>
    public Signal<EGameLocation, int> onStarsCollected { get; } = new();

    public int Stars => playerData.Stars;

    public void AddStars(int amount, EGameLocation source, string? subPlacement = null, IReadOnlyDictionary<string, object>? extraParams = null)
    {
        amount = Math.Min(int.MaxValue - Stars, amount);
        if (amount <= 0)
            return;
        playerData.Stars += amount;
        EconomyTracking.Track(source, subPlacement, Item.stars, amount, Stars, extraParams);
        onStarsCollected.Invoke(source, amount);
    }

    void ICHEATStarsManager.CHEAT_SetStarsAmount(int amount)
    {
        int before = Stars;
        playerData.Stars = Math.Max(amount, 0);
        onStarsCollected.Invoke(EGameLocation.cheating, Stars - before);
    }
}

public interface ICHEATStarsManager
{
    /// <summary>The count itself, up or down.</summary>
    void CHEAT_SetStarsAmount(int amount);
}
