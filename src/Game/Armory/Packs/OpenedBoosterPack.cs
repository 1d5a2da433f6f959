using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>What a pack turned out to hold. The player doesn't have it yet.</summary>
public sealed class OpenedBoosterPack(
    CollectedBoosterPack pack,
    Dictionary<CardData, int> cards,
    Dictionary<CardData, int> blueprints,
    ArmoryManager armory
)
{
    public CollectedBoosterPack CollectedPack => pack;
    public IReadOnlyDictionary<CardData, int> Cards => cards;
    public IReadOnlyDictionary<CardData, int> Blueprints => blueprints;

    /// <summary>The copies first, then the blueprints.</summary>
    public IReadOnlyList<AmountEvolution> Evolutions { get; } =
    [.. cards.Concat(blueprints).Select(entry => AmountEvolution.Of(entry.Key, entry.Value, armory))];
}

/// <summary>A card's copies, or its blueprints while it is not usable, before and after a pack.</summary>
public readonly record struct AmountEvolution(CardData Card, int PrevAmount, int CurrAmount)
{
    public static AmountEvolution Of(CardData card, int added, ArmoryManager armory)
    {
        int held = card.IsUsable ? armory.GetNumberOfCards(card) : card.Blueprints;
        return new(card, held, held + added);
    }
}
