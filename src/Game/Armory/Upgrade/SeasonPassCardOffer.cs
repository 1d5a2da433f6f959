/*
 * Sells a locked card by way of the season pass. UbLockedState takes the first offer whose Offers
 * says yes, then uses its caption and calls Show on a click.
 */
using Tumbrix.Core;
using Tumbrix.Events;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Armory;

/// <summary>A card of the season's premium track leads to the pass.</summary>
public sealed class SeasonPassCardOffer(ISeasonsManager seasons, IPreludeSeasonManager prelude, UIFrame frame) : ILockedCardOffer
{
    public string CaptionKeyOf(CardData card) => "Armory_GetPass";

    /// <summary>
    /// A card without an unlock condition fails the first pattern and gives false, as does a player
    /// who already has premium.
    /// </summary>
    public bool Offers(CardData card) =>
        card.UnlockCondition is { ConditionType: UnlockConditionType.SeasonPass, IsOfAnotherSeason: false }
        && seasons is { IsFeatureEnabled: true, HasPremium: false }
        && !prelude.IsFeatureEnabled;

    public void Show(CardData card, Action onPurchased) =>
        frame.Open<SeasonPassProductPopup>(
            new SeasonPassProductPopupProperties(showNoAds: true, isEarlyAccess: seasons.AnticipationTime > TimeSpan.Zero, onPurchased)
        );
}
