/*
 * Adds the reason held in Type, or goes through all values of ENoAdsType to remove them, both via
 * NoAdsManager.
 */
using Tumbrix.Progression;

namespace Tumbrix.Shop;

public sealed class NoAdsCheats(NoAdsManager noAds)
{
    public ENoAdsType Type { get; set; }

    public void SetNoAds() => noAds.AddNoAds(Type, EGameLocation.cheating);

    public void RemoveNoAds()
    {
        foreach (var kind in Enum.GetValues<ENoAdsType>())
            noAds.RemoveNoAds(kind, EGameLocation.cheating);
    }
}
