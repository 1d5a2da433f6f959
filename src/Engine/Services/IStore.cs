namespace Tumbrix.Engine;

public readonly record struct StorePrice(string Text, double Amount, string Currency);

/// <summary>What products cost in the player's country.</summary>
public interface IStore
{
    /// <summary>The text is empty while the price is unknown.</summary>
    /// <param name="id">In lower case.</param>
    /// <param name="tier">The price under which the product is listed.</param>
    StorePrice Price(string id, double tier);
}
