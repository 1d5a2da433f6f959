namespace Tumbrix.Progression;

/// <summary>Logged, never thrown.</summary>
public sealed class CardNotUpgradeableException(int cardId, int cardsOwned, int cardsRequired, bool isUnlocked, bool isMaxLevel)
    : Exception(
        $"Trying to levelUp a card when can't be upgraded (card id:{cardId}, cards owned:{cardsOwned}, cards required: {cardsRequired}, isUnlocked:{isUnlocked}, isMaxLevel:{isMaxLevel})"
    );
