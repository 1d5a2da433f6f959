namespace Tumbrix.Armory;

/// <summary>A kind of booster pack.</summary>
public sealed class BoosterPackConfig : Asset
{
    /// <summary>In lists of rewards.</summary>
    public Sprite? SmallIcon;
}
