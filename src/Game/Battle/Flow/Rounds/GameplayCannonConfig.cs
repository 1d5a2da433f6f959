using Tumbrix.Progression;

namespace Tumbrix.Battle;

/// <summary>The cannon card that the player takes into a round.</summary>
public sealed record GameplayCannonConfig(int Id, int Level, int MaxLevel)
{
    public GameplayCannonConfig(CardData card)
        : this(card.ReferenceId, card.Level, card.MaxLevel) { }
}
