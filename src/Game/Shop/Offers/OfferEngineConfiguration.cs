using Tumbrix.Progression;

namespace Tumbrix.Shop;

public enum InAppOfferProduct
{
    Coins = 0,
    Skippets = 1,
    NoAds = 2,
    Cards = 3,
    TrippleCannon = 4,
    SeasonNoAds = 5,
    SeasonUnlock = 6,
    Unsupported = 7,
}

/// <summary>One kind of thing that an offer can hold: as the game names it, and as the outside service does.</summary>
public sealed class ProductInformation
{
    public InAppOfferProduct Product;
    public ERewardConfigType RewardConfigType;
    public long OfferEngineId;
}

/// <summary>What offers can hold, and how their coins grow with the player's cards.</summary>
public sealed class OfferEngineConfiguration : Asset
{
    public List<ProductInformation> ProductsInformation = [];
    public List<float> CoinsMultiplierByCardTier = [1];

    public ProductInformation? GetProductInformationFromInAppOfferProduct(InAppOfferProduct kind) => ProductsInformation.Find(x => x.Product == kind);

    public ProductInformation? GetProductInformationFromId(long id) => ProductsInformation.Find(x => x.OfferEngineId == id);

    public float GetCoinsMultiplierByCardTier(int tier) => CoinsMultiplierByCardTier[Math.Clamp(tier, 0, CoinsMultiplierByCardTier.Count - 1)];
}
