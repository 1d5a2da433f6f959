namespace Tumbrix.Progression;

/// <summary>Remote record: the cards that a season hides. The season takes them over when it begins, so that none goes away in its middle.</summary>
public sealed class CardBlackListConfig
{
    public int[] BlacklistedCards = [];
}
