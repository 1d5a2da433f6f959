namespace Tumbrix.Progression;

/// <summary>The player's cards, as the battle sees them.</summary>
public interface IArmory
{
    CardData? GetCard(int cardId);

    /// <summary>The card of this type that goes into battle.</summary>
    CardData? GetSelectedCard(CardType type);

    CardTierProgressionProfile CardsTierProgressionProfile { get; }
}
