/*
 * Keeps one list per card type and offers them joined or singly, so a card's place follows from
 * its list and its position there.
 */
namespace Tumbrix.Progression;

/// <summary>Every card of the game, in the order in which the armory shows them.</summary>
public sealed class ArmoryCardsConfig : Asset
{
    public List<CardConfig> Cannons = [];
    public List<CardConfig> Mobs = [];
    public List<CardConfig> Champions = [];
    public List<CardConfig> Ultimates = [];

    /// <summary>
    /// Joined anew on each read; Of hands out the list itself and throws for None.
    /// </summary>
    public IReadOnlyList<CardConfig> Configs => [.. Cannons, .. Mobs, .. Champions, .. Ultimates];

    public IReadOnlyList<CardConfig> Of(CardType type) =>
        type switch
        {
            CardType.Cannon => Cannons,
            CardType.Mob => Mobs,
            CardType.Champion => Champions,
            CardType.Ultimate => Ultimates,
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };
}
