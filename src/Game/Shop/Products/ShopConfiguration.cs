namespace Tumbrix.Shop;

/// <summary>Remote record of the shop.</summary>
public sealed class ShopConfiguration
{
    public bool GiveNoAdsOnAnyPurchase = true;
}
