/*
 * Joins each card's config with the player's saved state into a CardData, groups the cards into
 * one ArmoryDeck for each type, and writes the result back. The constructor does the loading;
 * afterwards the same card and deck objects stay in use and only their contents change. Lookups
 * hand out these shared objects, so a caller can change a card or a deck directly and then asks
 * for Persist once its changes are done.
 */
using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>Every card of the game joined with what the player made of it, and the decks. It rewrites its record after each change.</summary>
public sealed class ArmoryData
{
    /// <summary>
    /// Sets the order of loading, of AvailableCards and of GetSelectedCards. After construction
    /// only the last slot, the ultimate, can be without a front card.
    /// </summary>
    private static readonly CardType[] s_Types = [CardType.Cannon, CardType.Mob, CardType.Champion, CardType.Ultimate];

    private readonly List<CardData> m_Cards = [];
    private readonly Dictionary<CardType, List<CardData>> m_CardsByType = [];
    private readonly Dictionary<CardType, ArmoryDeck> m_Decks = [];
    private readonly SerializableArmory m_Data;

    public ArmoryData(
        SerializableArmory data,
        ArmoryCardsConfig cards,
        CardTierProgressionProfile cardTierProgressionProfile,
        CardsEconomyConfig economy
    )
    {
        m_Data = data;
        CardTierProgressionProfile = cardTierProgressionProfile;
        // Must run before LoadCards, which reads the level costs and the unlock value that
        // InitConfig takes from the economy table.
        foreach (var card in cards.Configs)
            card.InitConfig(
                economy.GetUpgradeLevelCosts(card.Id),
                economy.UpgradeLevelCards,
                economy.GetUnlockLevel(card.Id),
                economy.GetBlueprints(card.Id)
            );
        foreach (var type in s_Types)
            LoadCards(type, cards.Of(type));
    }

    public CardTierProgressionProfile CardTierProgressionProfile { get; }
    public IReadOnlyList<CardData> AvailableCards => m_Cards;
    /// <summary>
    /// Max throws on an empty list, but the list can't be empty here: the constructor fails unless
    /// there is a cannon, a mob and a champion to select.
    /// </summary>
    public int HighestCardTier => m_Cards.Max(card => card.Tier);
    public int HighestCardLevel => m_Cards.Max(card => card.Level);
    public bool CardTierFeatureHasBeenPresented => m_Data.CardTierPresented;

    /// <summary>
    /// A type that was not loaded gives an empty list, not null.
    /// </summary>
    public IReadOnlyList<CardData> GetCards(CardType type) => m_CardsByType.GetValueOrDefault(type, []);

    public ArmoryDeck? GetDeck(CardType type) => m_Decks.GetValueOrDefault(type);

    public CardData? FindCardById(int id)
    {
        var card = m_Cards.Find(card => card.Id == id);
        if (card is null)
            ZorvicLogger.LogException($"card {id} not found in armory");
        return card;
    }

    /// <summary>False for a card that the game no longer has.</summary>
    public bool AddCards(int cardId, int amount, EGameLocation source, IReadOnlyDictionary<string, object>? trackingParams = null)
    {
        if (FindCardById(cardId) is not { } card)
        {
            Log.Error($"Trying to add cardId {cardId}, but can't be found in armory data");
            return false;
        }
        // Changes the count in memory only; the caller persists, so a whole pack needs one save.
        m_Decks[card.CardType].AddCards(cardId, amount, source, trackingParams);
        return true;
    }

    /// <summary>One for each type; none for a type without a choice.</summary>
    public IReadOnlyList<CardData?> GetSelectedCards() => [.. s_Types.Select(type => m_Decks[type].FrontCard)];

    public void MarkCardTierFeatureAsPresented()
    {
        m_Data.CardTierPresented = true;
        m_Data.Save();
    }

    /// <summary>Cards that this version of the game doesn't know keep their place in the record: another device may have them.</summary>
    public void Persist()
    {
        // The new list is built in full before it replaces Cards, so the filter still reads the
        // former record. With cards 1 and 2 in the game and 1, 2 and 9 in the record, the result
        // is 1, 2, 9.
        m_Data.Cards = [.. m_Cards.Select(card => card.ToSerialize()), .. m_Data.Cards.Where(saved => !m_Cards.Exists(card => card.Id == saved.Id))];
        m_Data.Decks =
        [
            .. s_Types.Select(type => new KeyValuePair<CardType, SerializableDeck>(type, WithUnknownCards(m_Decks[type], m_Data.GetDeck(type)))),
        ];
        m_Data.Save();
    }

    internal void CHEAT_ClearDecks()
    {
        // Only the counts fall to zero; the front cards stay selected.
        foreach (var deck in m_Decks.Values)
            deck.CHEAT_ClearDeck();
        Persist();
    }

    private void LoadCards(CardType type, IReadOnlyList<CardConfig> configs)
    {
        var cards = m_CardsByType[type] = [];
        // The change of front card below makes a copy, so the record keeps its own deck until
        // Persist. If several unlocked cards are new, the last in config order wins.
        var deck = m_Data.GetDeck(type);
        foreach (var config in configs)
        {
            var state = m_Data.Find(config.Id);
            if (state is null)
            {
                bool unlockedFromStart = IsUnlockedFromStart(config);
                state = new(
                    level: 1,
                    unlockedFromStart,
                    config.CardProgressionConfig.GetCost(1),
                    tier: 0,
                    rvsUsedToLevelUp: 0,
                    blueprints: 0,
                    CardState.ECardState.None
                );
                // A card that is new to the player goes to the front.
                if (unlockedFromStart)
                    deck = deck with { FrontCardId = config.Id };
            }
            // Done for saved and new states alike, before a CardData shows the state to anyone.
            state.BringIntoRange(config.CardProgressionConfig);
            cards.Add(new(config, state, CardTierProgressionProfile));
        }
        // Nobody can fight without a card of each kind, so a record that has locked them all gives the first ones back.
        if (!cards.Exists(card => card.IsUsable))
            foreach (var card in cards.Where(card => IsUnlockedFromStart(card.Config)))
                card.SetUsable();
        m_Cards.AddRange(cards);
        // The deck picks its front card while it is built, so the cards must have their loaded
        // state by now.
        m_Decks[type] = new(cards, deck, allowNullAsSelected: type == CardType.Ultimate);
    }

    private static bool IsUnlockedFromStart(CardConfig config) =>
        config.UnlockCondition is { ConditionType: UnlockConditionType.UnlockDioramaSection, Value: 0 };

    private static SerializableDeck WithUnknownCards(ArmoryDeck deck, SerializableDeck saved)
    {
        var written = deck.ToSerialize();
        // Keeps the copies of cards that the deck doesn't know. With cards 1 and 2 in the deck and
        // a saved count of 4 for card 9, that pair is appended unchanged.
        written.AmountOfCardsPerId.AddRange(saved.AmountOfCardsPerId.Where(pair => deck.FindDeckElement(pair.Key) is null));
        return written;
    }
}
