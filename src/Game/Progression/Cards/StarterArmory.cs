namespace Tumbrix.Progression;

/// <summary>The cards of a player who has upgraded nothing yet: the first of each kind, but no ultimate.</summary>
public sealed class StarterArmory : IArmory
{
    /// <summary>Until the economy has a table: without levels ahead of it, a new cannon would count as a finished one and bring the hardest waves.</summary>
    private const int Levels = 100, Price = 100;

    private readonly CardData[] m_Cards;

    public StarterArmory(ArmoryCardsConfig cards, CardTierProgressionProfile profile)
    {
        CardsTierProgressionProfile = profile;
        int[] prices = [.. Enumerable.Repeat(Price, Levels - 1)];
        foreach (var card in cards.Configs) card.InitConfig(prices, prices, card.UnlockCondition.Value, blueprints: 0);
        m_Cards = [.. new[] { cards.Cannons, cards.Mobs, cards.Champions }.SelectMany(kind => kind.Take(1))
            .Select(card => new CardData(card, new(level: 1, isUnlocked: true, 0, 0, 0, 0, CardState.ECardState.Usable), profile))];
    }

    public CardTierProgressionProfile CardsTierProgressionProfile { get; }

    public CardData? GetCard(int cardId) => Array.Find(m_Cards, card => card.Id == cardId);

    public CardData? GetSelectedCard(CardType type) => Array.Find(m_Cards, card => card.CardType == type);
}
