namespace Tumbrix.Shop;

/// <summary>Why a player sees no advertisements. Saved as its number.</summary>
public enum ENoAdsType
{
    Permanent = 0,
    Season = 1,
    Vip = 2,
    Purchase = 3,
    NoAdsCampaign = 4,
}
