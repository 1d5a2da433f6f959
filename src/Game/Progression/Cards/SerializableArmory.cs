using Tumbrix.Data;

namespace Tumbrix.Progression;

/// <summary>The player's cards and decks as they are kept. <see cref="ArmoryData"/> writes it anew after every change.</summary>
public sealed class SerializableArmory : BaseData
{
    public List<SerializableCard> Cards = [];
    public List<KeyValuePair<CardType, SerializableDeck>> Decks = [];

    /// <summary>The player has been told about tiers.</summary>
    public bool CardTierPresented;

    public SerializableDeck GetDeck(CardType type)
    {
        int index = Decks.FindIndex(deck => deck.Key == type);
        return index < 0 ? new(-1, []) : Decks[index].Value;
    }

    public CardState? Find(int id) => Cards.Find(card => card.Id == id).State;

    public override void InitFromDefaults()
    {
        Cards = [];
        Decks = [];
        CardTierPresented = false;
    }

    public override void MergeWith(BaseData other)
    {
        var o = (SerializableArmory)other;
        foreach (var card in o.Cards)
        {
            if (Find(card.Id) is { } own)
                own.MergeWith(card.State);
            else
                Cards.Add(card);
        }
        foreach (var (type, deck) in o.Decks)
        {
            int index = Decks.FindIndex(own => own.Key == type);
            if (index < 0)
                Decks.Add(new(type, deck));
            else
                Decks[index] = new(type, Decks[index].Value.MergeWith(deck));
        }
        CardTierPresented |= o.CardTierPresented;
    }
}

public readonly record struct SerializableCard(int Id, CardState State);

/// <param name="FrontCardId">The card that goes into battle; -1 for none.</param>
public readonly record struct SerializableDeck(int FrontCardId, List<KeyValuePair<int, int>> AmountOfCardsPerId)
{
    public List<KeyValuePair<int, int>> AmountOfCardsPerId
    {
        get => field ?? [];
        init;
    } = AmountOfCardsPerId;

    public int GetAmountOfCards(int cardId) => AmountOfCardsPerId.Find(pair => pair.Key == cardId).Value;

    /// <summary>The larger number of copies of each card; the choice stays this device's.</summary>
    internal SerializableDeck MergeWith(SerializableDeck other)
    {
        var merged = AmountOfCardsPerId.ConvertAll(pair => new KeyValuePair<int, int>(
            pair.Key,
            Math.Max(pair.Value, other.GetAmountOfCards(pair.Key))
        ));
        merged.AddRange(other.AmountOfCardsPerId.Where(pair => !merged.Exists(own => own.Key == pair.Key)));
        return this with { AmountOfCardsPerId = merged };
    }
}
