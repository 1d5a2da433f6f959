/*
 * Describes a reward that ends advertisements, with NoAdsType to tell which sort it is.
 */
using Tumbrix.Shop;

namespace Tumbrix.Progression;

/// <summary>No more advertisements between levels.</summary>
public sealed class NoAdsRewardTypeDefinition : RewardTypeDefinition
{
    public ENoAdsType NoAdsType;

    public override ERewardConfigType RewardType => ERewardConfigType.NoAds;
}
