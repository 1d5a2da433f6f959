using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>A certain card must go into battle. A card that no longer exists stands in nobody's way.</summary>
public sealed class ConditionUseCard(ArmoryManager armory, int cardId) : IConditionBase
{
    public event Action OnReset
    {
        add { }
        remove { }
    }

    public CardData? Card { get; } = cardId < 0 ? null : armory.GetCard(cardId);

    public string DescriptionParameter => Card is null ? "" : Localization.GetTranslation(Card.CardNameKey);

    public bool IsFulfilled() => Card is null || armory.IsCardSelected(Card);

    public SerializableCondition ToSerializable() => new SerializableConditionUseCard { CardId = cardId };

    public void Dispose() { }
}
