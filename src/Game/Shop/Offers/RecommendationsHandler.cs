using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>So much of one kind in an offer. The outside service may name a kind that the game doesn't know.</summary>
public readonly record struct ProductInfo(ProductInformation? ProductInformation, int Quantity);

/// <summary>One offer to show, whoever has chosen it.</summary>
public sealed record Recommendation(
    long Id,
    string ProductId,
    IReadOnlyList<ProductInfo> RecommendationRewards,
    Action<CloseAction>? OnRecommendationPopupClosed = null
);

/// <summary>Opens the screen of each recommended product, with the amounts that this player gets.</summary>
public sealed class RecommendationsHandler(
    OffersToScreens screens,
    OfferEngineConfiguration kinds,
    UIFrame frame,
    ProductsManager products,
    ArmoryManager armory
)
{
    /// <summary>The first one ends on top.</summary>
    public void HandleRecommendations(IEnumerable<Recommendation> recommendations)
    {
        foreach (var offer in recommendations.Reverse())
        {
            if (screens.GetScreenFor(offer.ProductId) is not { } screen)
                continue;
            if (products.GetProductConfigById(offer.ProductId) is not { } product || products.GetLocalizedPrice(product) is not { Length: > 0 } price)
                ZorvicLogger.LogError(
                    $"RecommendationsHandler::HandleRecommendations is trying to recommend a non existing product {offer.ProductId}"
                );
            else if (products.CanBePurchased(product))
                frame.Open(
                    screen.Class,
                    new OfferScreenBaseProperties(Personalise(product, offer), price, offer.Id, offer.OnRecommendationPopupClosed)
                );
        }
    }

    private ProductConfig Personalise(ProductConfig product, Recommendation offer)
    {
        var copy = product.Copy();
        copy.OverrideRewards(
            offer
                .RecommendationRewards.Where(line => line.ProductInformation is not null)
                .Select(line => (line.ProductInformation!.RewardConfigType, Quantity(line)))
        );
        return copy;
    }

    private int Quantity(ProductInfo line) =>
        line.ProductInformation!.Product == InAppOfferProduct.Coins
            ? Num.Round(kinds.GetCoinsMultiplierByCardTier(armory.HighestCardTier) * line.Quantity)
            : line.Quantity;
}
