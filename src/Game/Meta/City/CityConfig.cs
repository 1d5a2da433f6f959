namespace Tumbrix.Meta;

/// <summary>Remote record: is the player's base a city?</summary>
public sealed class CityConfig
{
    public bool Enabled;

    /// <summary>The set of tables by which it is built.</summary>
    public int BalanceConfigIndex;
}
