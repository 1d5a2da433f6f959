/*
 * Groups the shop's products and elements; ShopInAppProductsManager picks products by it.
 */
namespace Tumbrix.Shop;

public enum EShopSection
{
    SpecialOffer = 0,
    Coins = 1,
    NoAds = 2,
    Skipets = 3,
    BoosterPacks = 4,
    None = 5,
    DailyCards = 6,
    StarterPack = 7,
}
