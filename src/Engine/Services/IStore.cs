namespace Tumbrix.Engine;

public readonly record struct StorePrice(string Text, double Amount, string Currency);

/// <summary>What products cost in the player's country.</summary>
public interface IStore
{
    /// <param name="id">In lower case. The text is empty while the price is unknown.</param>
    StorePrice Price(string id);
}
