/*
 * Links locked cards to the club when they are among its subscription rewards. Offers says whether
 * the way there is open, Condition supplies the note, and Show clears the popups and opens the
 * club's screen at Gold.
 */
using Tumbrix.Armory;
using Tumbrix.Core;
using Tumbrix.Progression;
using Tumbrix.UI;

namespace Tumbrix.Shop;

/// <summary>A card that only members have leads to the club.</summary>
public sealed class VipCardOffer(IVipClub club, VipClubSettings settings, UIFrame frame) : ILockedCardOffer
{
    public string CaptionKeyOf(CardData card) => "Subscription_Title";

    public bool Offers(CardData card) => club.HasAccess && IsForMembers(card);

    /// <summary>
    /// Null means that the card is not the club's. While the club is closed to the player the card
    /// still has a note, only a different one.
    /// </summary>
    public string? Condition(CardData card) =>
        IsForMembers(card) ? Localization.GetTranslation(club.HasAccess ? "Subscription_CardNote" : "Subscription_CardLater") : null;

    // The armory follows every purchase by itself.
    public void Show(CardData card, Action onPurchased)
    {
        frame.TryCloseAllScreens(ELayerId.Popups);
        club.OpenMainScreen(EVipType.Gold);
    }

    private bool IsForMembers(CardData card) => settings.Cards.Any(reward => reward.CardConfig == card.Config);
}
