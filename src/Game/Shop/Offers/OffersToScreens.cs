using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Which screen offers which product. A product without one is never offered.</summary>
public sealed class OffersToScreens : Asset
{
    public List<OfferToScreen> Offers = [];

    public ITemplate<UIScreenBase>? GetScreenFor(string packId) => Offers.Find(offer => offer.PackId == packId)?.Screen;

    public override IEnumerable<string> Validate() =>
        Offers
            .Where(offer =>
                offer.Screen?.Class.IsSubclassOf(typeof(OfferScreenBase)) != true || !Content.All<ProductConfig>().Any(x => x.Id == offer.PackId)
            )
            .Select(offer => $"{offer.PackId} needs a product and an offer's screen")
            .Concat(
                from offer in Content.All<ProductConfig>()
                where Offers.Exists(x => x.PackId == offer.Id)
                from ware in Content.Get<ShopProductsConfiguration>("shop/page")!.ShopProducts
                where IsWorse(offer, ware.ProductConfig)
                select $"{offer.Id} is worse than what the shop sells as {ware.ProductConfig.Id}"
            );

    /// <summary>The shop has all of it for no more money, or the same rarity with something that the offer lacks.</summary>
    private static bool IsWorse(ProductConfig offer, ProductConfig ware)
    {
        return ware.TierPrice <= offer.TierPrice && (Holds(ware, offer) || SharesRarity() && !Holds(offer, ware));

        static bool Holds(ProductConfig whole, ProductConfig part) =>
            part.Rewards.All(reward =>
                // That comes with any purchase.
                reward.RewardTypeDef!.RewardType == ERewardConfigType.NoAds
                    && part.Rewards.Count > 1
                || whole.Rewards.Any(x => x.RewardTypeDef == reward.RewardTypeDef && x.Amount >= reward.Amount)
            );

        bool SharesRarity() =>
            offer.Rewards.Any(reward =>
                reward.ProductRewardType == EProductRewardType.Unique && ware.Rewards.Any(x => x.RewardTypeDef == reward.RewardTypeDef)
            );
    }
}

public sealed class OfferToScreen
{
    public string PackId = "";
    public ITemplate<UIScreenBase>? Screen;
}
