/*
 * Holds the list that maps a product's id to the template of its offer screen, and reports entries
 * whose product or offer screen is missing.
 */
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>Which screen offers which product. A product without one is never offered.</summary>
public sealed class OffersToScreens : Asset
{
    public List<OfferToScreen> Offers = [];

    /// <summary>
    /// The first entry with this id counts. Null if there is none or it has no screen.
    /// </summary>
    public ITemplate<UIScreenBase>? GetScreenFor(string packId) => Offers.Find(offer => offer.PackId == packId)?.Screen;

    public override IEnumerable<string> Validate() =>
        Offers
            .Where(offer =>
                offer.Screen?.Class.IsSubclassOf(typeof(OfferScreenBase)) != true || !Content.All<ProductConfig>().Any(x => x.Id == offer.PackId)
            )
            .Select(offer => $"{offer.PackId} needs a product and an offer's screen");
}

public sealed class OfferToScreen
{
    public string PackId = "";
    public ITemplate<UIScreenBase>? Screen;
}
