namespace Tumbrix.Shop;

/// <summary>Remote record: whether offers come, and who chooses them.</summary>
public sealed class InAppOffersConfig
{
    public bool InAppOffersActiveValue;

    /// <summary>Our own cycle of the week, in place of the outside service.</summary>
    public bool UseInHouseSystemValue;

    public bool UseSegmentedRecommendationsValue = true;
    public int MinimumLevelForRecommendationsValue = 20;
}
