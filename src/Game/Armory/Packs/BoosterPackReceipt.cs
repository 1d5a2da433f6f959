using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>
/// Packs and cards lie in two files, and the game may be killed between the two. So a pack leaves the store together with this note of what it
/// held, and the next start looks whether the cards have arrived.
/// </summary>
public sealed class BoosterPackReceipt
{
    public EGameLocation Source;
    public List<Line> Lines = [];

    public static BoosterPackReceipt Of(OpenedBoosterPack pack, ArmoryManager armory) =>
        new()
        {
            Source = pack.CollectedPack.Source,
            Lines = [.. pack.Cards.Concat(pack.Blueprints).Select(entry => Line.Of(entry.Key, entry.Value, armory))],
        };

    /// <summary>The cards are saved all at once: if one of them has changed since, all have arrived.</summary>
    public void Settle(ArmoryManager armory)
    {
        var known = Lines.FindAll(line => armory.Cards.Any(card => card.Id == line.CardId));
        if (known.Exists(line => line != Line.Of(armory.GetCard(line.CardId)!, line.Amount, armory)))
            return;
        foreach (var line in known)
            if (line.IsBlueprint)
                armory.AddBlueprints(line.CardId, line.Amount, Source);
            else
                armory.AddCards(line.CardId, line.Amount, Source);
    }

    /// <summary>A card as it was before the pack, and how much the pack adds.</summary>
    public sealed record Line
    {
        public int CardId,
            Level,
            Held,
            Amount;
        public bool IsBlueprint;

        public static Line Of(CardData card, int amount, ArmoryManager armory) =>
            new()
            {
                CardId = card.Id,
                Level = card.Level,
                Held = AmountEvolution.Of(card, amount, armory).PrevAmount,
                Amount = amount,
                IsBlueprint = !card.IsUsable,
            };
    }
}
