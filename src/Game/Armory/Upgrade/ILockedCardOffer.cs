using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>A feature that has a locked card to give: the season, a special offer, the VIP club. Wherever the card shows, a button leads to it.</summary>
public interface ILockedCardOffer
{
    /// <summary>The key of the button's caption.</summary>
    string CaptionKeyOf(CardData card);

    bool Offers(CardData card);

    /// <summary>What such a card says in place of its own condition, also while it is not on offer.</summary>
    string? Condition(CardData card) => null;

    void Show(CardData card, Action onPurchased);
}
