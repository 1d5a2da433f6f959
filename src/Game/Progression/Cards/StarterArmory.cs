namespace Tumbrix.Progression;

/// <summary>The cards of a player who has upgraded nothing yet: the first of each kind, but no ultimate.</summary>
public sealed class StarterArmory : IArmory
{
    private readonly CardData[] m_Cards;

    public StarterArmory(ArmoryCardsConfig cards, CardTierProgressionProfile profile)
    {
        CardsTierProgressionProfile = profile;
        m_Cards = [.. new[] { cards.Cannons, cards.Mobs, cards.Champions }.SelectMany(kind => kind.Take(1))
            .Select(card => new CardData(card, new(level: 1, isUnlocked: true, 0, 0, 0, 0, CardState.ECardState.Usable), profile))];
    }

    public CardTierProgressionProfile CardsTierProgressionProfile { get; }

    public CardData? GetCard(int cardId) => Array.Find(m_Cards, card => card.Id == cardId);

    public CardData? GetSelectedCard(CardType type) => Array.Find(m_Cards, card => card.CardType == type);
}
