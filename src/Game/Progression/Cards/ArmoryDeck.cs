/*
 * Holds the copy counts of one card type and its front card. The elements are made once from the
 * loaded cards and the saved counts, and later calls find them by card id. Changes stay in memory
 * until the owner writes the result of ToSerialize. Adding and consuming also report to
 * EconomyTracking, after the count has changed, so the reported balance is the new one.
 */
namespace Tumbrix.Progression;

/// <summary>The cards of one type: how many copies the player has of each, and the one that goes into battle.</summary>
public sealed class ArmoryDeck
{
    private readonly DeckElement[] m_DeckElements;
    private DeckElement? m_SelectedCard;

    public ArmoryDeck(IEnumerable<CardData> cards, SerializableDeck saved, bool allowNullAsSelected)
    {
        m_DeckElements = [.. cards.Select(card => new DeckElement(card, saved.GetAmountOfCards(card.Id)))];
        // A saved id that matches no card, such as the -1 that ToSerialize writes for no choice,
        // falls back to the first usable card.
        m_SelectedCard = FindDeckElement(saved.FrontCardId) ?? Array.Find(m_DeckElements, element => element.CardData.IsUsable);
        if (m_SelectedCard is null && !allowNullAsSelected)
            throw new InvalidOperationException("Selecting a new card failed");
    }

    public CardData? FrontCard => m_SelectedCard?.CardData;

    public DeckElement? FindDeckElement(int cardId) => Array.Find(m_DeckElements, element => element.CardData.Id == cardId);

    public void AddCards(int cardId, int amount, EGameLocation source, IReadOnlyDictionary<string, object>? trackingParams = null)
    {
        if (FindDeckElement(cardId) is not { } element)
            return;
        element.AddCards(amount);
        EconomyTracking.Track(source, element.CardData.CardTrackingItemType, amount, element.NumberOfCards, trackingParams);
    }

    public void SelectCard(int cardId)
    {
        // An unknown id leaves the current choice in place, so a selected card can be replaced but
        // never cleared.
        if (FindDeckElement(cardId) is { } element)
            m_SelectedCard = element;
        else
            Log.Error($"Trying to put a card with id {cardId} that doesn't exist in the deck");
    }

    public void ConsumeCards(
        CardData card,
        int numberOfCards,
        EGameLocation source,
        string? subPlacement = null,
        IReadOnlyDictionary<string, object>? trackingParams = null
    )
    {
        if (FindDeckElement(card.Id) is not { } element)
        {
            Log.Error($"Trying to consume cards for card with id {card.Id} that doesn't exist in the deck");
            return;
        }
        // Comes before the tracking call: with 7 copies held and 5 consumed, the report is -5 with
        // a balance of 2.
        element.ConsumeCard(numberOfCards);
        EconomyTracking.Track(source, subPlacement, card.CardTrackingItemType, -numberOfCards, element.NumberOfCards, trackingParams);
    }

    /// <summary>-1 for a card of another deck.</summary>
    public int GetNumberOfCards(CardData card)
    {
        if (FindDeckElement(card.Id) is { } element)
            return element.NumberOfCards;
        Log.Error($"Trying to get the amount of cards for card with id {card.Id} that doesn't exist in the deck");
        // Being below zero, it fails even a requirement of 0 copies.
        return -1;
    }

    public SerializableDeck ToSerialize() =>
        new(FrontCard?.Id ?? -1, [.. m_DeckElements.Select(element => new KeyValuePair<int, int>(element.CardData.Id, element.NumberOfCards))]);

    internal void CHEAT_ClearDeck()
    {
        // Counts are never negative, so subtracting int.MaxValue can't overflow and the floor
        // leaves 0.
        foreach (var element in m_DeckElements)
            element.ConsumeCard(int.MaxValue);
    }
}

public sealed class DeckElement(CardData cardData, int numberOfCards)
{
    public CardData CardData => cardData;

    public int NumberOfCards { get; private set; } = Math.Max(numberOfCards, 0);

    /// <summary>
    /// The sum is made as a long, because two large ints could wrap to a negative count;
    /// 2,147,483,000 plus 1,000 stops at int.MaxValue.
    /// </summary>
    public void AddCards(int amount) => NumberOfCards = (int)Math.Clamp((long)NumberOfCards + amount, 0, int.MaxValue);

    public void ConsumeCard(int amount) => NumberOfCards = Math.Max(NumberOfCards - amount, 0);
}
