using Tumbrix.Progression;

namespace Tumbrix.Events;

/// <summary>The loadout challenge, as the decks see it.</summary>
public interface ILoadoutChallengeManager : IEventManager
{
    /// <summary>The prescribed cards have been put into the decks, which now show that one by one.</summary>
    Signal OnEquipButtonClicked { get; }

    /// <summary>Its reward was claimed, or its day is over: the cards are free again.</summary>
    Signal OnChallengeCompleted { get; }

    bool HasRequiredCards { get; }
    Sprite? MissionIconSprite { get; }

    bool IsCardInTheChallenge(CardData? card);

    /// <summary>The decks have shown their new cards.</summary>
    void CheckEquippedCards();
}

public sealed class NullLoadoutChallengeManager : NullEventManager, ILoadoutChallengeManager
{
    public Signal OnEquipButtonClicked { get; } = new();

    public Signal OnChallengeCompleted { get; } = new();

    public bool HasRequiredCards => false;
    public Sprite? MissionIconSprite => null;

    public bool IsCardInTheChallenge(CardData? card) => false;

    public void CheckEquippedCards() { }
}
