/*
 * Bundles one card for each of the four types, any of which may be null. Of returns the slot as it
 * is, null included, and throws for any other type.
 */
namespace Tumbrix.Progression;

/// <summary>The four cards that a player fights with.</summary>
public readonly record struct GameplayArmoryData(
    CardData? MobCardData,
    CardData? CannonCardData,
    CardData? ChampionCardData,
    CardData? UltimateCardData
)
{
    public CardData? Of(CardType type) =>
        type switch
        {
            CardType.Cannon => CannonCardData,
            CardType.Mob => MobCardData,
            CardType.Champion => ChampionCardData,
            CardType.Ultimate => UltimateCardData,
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };
}
