/*
 * Gives other features one entry to the player's cards: queries read ArmoryData and its decks, and
 * changes go through here so that saving and signals follow. Copies are counted in the decks,
 * coins in CurrencyManager, and levels in the CardData itself. A level is bought through
 * SpendOnCardLevel, which checks the request and passes it to Pay; a price may be paid in several
 * parts, and the copies are taken only with the last one. Blueprints, discovery and unlocking are
 * left to CardStateManager, which reports back through two callbacks.
 */
using System.Globalization;
using Tumbrix.Core;
using Tumbrix.Meta;

namespace Tumbrix.Progression;

/// <summary>The player's cards, as every feature sees them: what he has, what he plays with, and how it grows. Each change is saved.</summary>
public sealed class ArmoryManager : IArmory
{
    /// <summary>Tiers are explained when the first card gets near one.</summary>
    private const int LevelBeforeTiers = 4;

    private readonly ArmoryData m_ArmoryData;
    private readonly ArmoryTracking m_ArmoryTracking;
    private readonly CardStateManager m_CardStateManager;
    private readonly CurrencyManager m_CurrencyManager;
    private readonly IPlayerStanding m_Standing;
    /// <summary>
    /// Lives in memory only. NotifyCardChange adds without looking for duplicates, so a card
    /// reported twice before OnNewCardsPresented is listed twice.
    /// </summary>
    private readonly List<CardData> m_NotPresentedCards = [];

    public ArmoryManager(
        ArmorySettings settings,
        ArmoryData armoryData,
        MetaManager metaManager,
        ProgressionManager progressionManager,
        CurrencyManager currencyManager,
        TrackingManager trackingManager,
        IPlayerStanding standing
    )
    {
        Settings = settings;
        m_ArmoryData = armoryData;
        m_CurrencyManager = currencyManager;
        m_Standing = standing;
        m_ArmoryTracking = new(metaManager, progressionManager, trackingManager);
        // The callbacks let the state manager announce a changed card and offer it for selection
        // without knowing this class.
        m_CardStateManager = new(armoryData, NotifyCardChange, SelectActiveCard);
        // Gives the static tracking code access to this manager; constructing another one replaces
        // it.
        EconomyTracking.ArmoryManagerInstance = this;
    }

    /// <summary>A card was discovered, or became usable.</summary>
    public Signal<CardData> OnCardStateChanged { get; } = new();

    /// <summary>Card id and number of copies.</summary>
    public Signal<int, int> OnCardsCollected { get; } = new();

    /// <summary>Card id and number, from a pack.</summary>
    public Signal<int, int> OnBlueprintsCollected { get; } = new();

    /// <summary>Card id and number of copies that a level took.</summary>
    public Signal<int, int> OnCardsConsumed { get; } = new();

    /// <summary>
    /// Raised for wallet payments only, part payments included, with the coins of that one payment.
    /// </summary>
    public Signal<int> OnCoinsSpentOnCardLevelUp { get; } = new();
    /// <summary>
    /// Raised after the new level is saved and before OnCardTierUp.
    /// </summary>
    public Signal<CardData> OnCardLevelUp { get; } = new();

    /// <summary>The new tier.</summary>
    public Signal<int> OnCardTierUp { get; } = new();

    /// <summary>
    /// Raised as well when SelectActiveCard makes the choice for the player.
    /// </summary>
    public Signal<CardData> OnCardSelected { get; } = new();

    public ArmorySettings Settings { get; }
    public CardTierProgressionProfile CardsTierProgressionProfile => m_ArmoryData.CardTierProgressionProfile;
    public IReadOnlyList<CardData> Cards => m_ArmoryData.AvailableCards;

    /// <summary>Changed their state since the armory was last left.</summary>
    public IReadOnlyList<CardData> NotPresentedCards => m_NotPresentedCards;

    /// <summary>Wait to be shown to the player one after the other.</summary>
    public Queue<CardData> CardsToPresent { get; } = new();

    public int HighestCardTier => m_ArmoryData.HighestCardTier;
    public int HighestCardLevel => m_ArmoryData.HighestCardLevel;
    /// <summary>
    /// True from level 5 of the best card until the feature is marked as presented.
    /// </summary>
    public bool CanPresentCardTierFeature => !m_ArmoryData.CardTierFeatureHasBeenPresented && HighestCardLevel > LevelBeforeTiers;
    public bool ExistLevelableCard => Cards.Any(CanPayForUpgrade);

    public IReadOnlyList<CardData> GetCards(CardType type) => m_ArmoryData.GetCards(type);

    public CardData? GetCard(int cardId) => m_ArmoryData.FindCardById(cardId);

    public ArmoryDeck? GetDeck(CardType type) => m_ArmoryData.GetDeck(type);

    /// <summary>
    /// For a usable card IsHidden comes down to the blacklist, so this leaves out only blacklisted
    /// ones.
    /// </summary>
    public List<CardData> GetUnlockedCards() => [.. Cards.Where(card => card is { IsUsable: true, IsHidden: false })];

    public List<CardData> GetUnlockedCards(CardType type) => [.. GetCards(type).Where(card => card is { IsUsable: true, IsHidden: false })];

    /// <summary>
    /// IsDiscovered is an exact state, not a minimum: a card that has become usable is no longer in
    /// this list.
    /// </summary>
    public List<CardData> GetDiscoveredCards() => [.. Cards.Where(card => card is { IsDiscovered: true, IsHidden: false })];

    public CardData? GetSelectedCard(CardType type) => GetDeck(type)?.FrontCard;

    /// <summary>
    /// Compares ids, so another CardData object for the same card also counts as selected.
    /// </summary>
    public bool IsCardSelected(CardData card) => GetSelectedCard(card.CardType)?.Id == card.Id;

    public bool CanCardBeSelected(CardData card) => card.IsUsable;

    /// <summary>Copies that the player holds.</summary>
    public int GetNumberOfCards(CardData card) => GetDeck(card.CardType)?.GetNumberOfCards(card) ?? 0;

    /// <summary>Asks for the copies, not for the coins.</summary>
    public bool IsCardUpgradeable(CardData card) =>
        card is { IsUsable: true, IsMaxLevel: false } && GetNumberOfCards(card) >= card.RequiredCardsToLevelUp;

    /// <summary>
    /// CurrentPrice is what is left after part payments: with 40 of 100 already paid, 60 coins are
    /// enough.
    /// </summary>
    public bool CanPayForUpgrade(CardData card) => IsCardUpgradeable(card) && card.CurrentPrice <= m_CurrencyManager.Coins;

    public bool IsLevelUpSpendingAffordable(int coins, bool shouldConsumeCoins) => !shouldConsumeCoins || m_CurrencyManager.Coins >= coins;

    /// <summary>
    /// One card alone must reach the amount; copies of different cards are not added up.
    /// </summary>
    public bool HasCardsAmount(int amount) => GetUnlockedCards().Exists(card => GetNumberOfCards(card) >= amount);

    /// <summary>
    /// Locked and hidden cards count too, so one of them below its maximum keeps this false.
    /// </summary>
    public bool AllCardsAreMaxUpgraded() => Cards.All(card => card.IsMaxLevel);

    /// <summary>
    /// Also true before any upgrade. Levels 1, 2, 1 pass; 2, 2 fails on the count and a single 3
    /// fails on the first test.
    /// </summary>
    public bool IsFirstUpgrade() => Cards.All(card => card.Level < 3) && Cards.Count(card => card.Level == 2) <= 1;

    public int GetCardMissionModifier() => Settings.GetCardMissionModifier(HighestCardTier);

    public Dictionary<string, string> GetSelectedCardsTrackingDictionary()
    {
        var tracking = new Dictionary<string, string>();
        foreach (
            var (name, type) in new[]
            {
                ("cannon", CardType.Cannon),
                ("mob", CardType.Mob),
                ("champion", CardType.Champion),
                ("ultimate", CardType.Ultimate),
            }
        )
        {
            var card = GetSelectedCard(type);
            // An empty slot writes empty strings, so the event has the same eight keys with or
            // without an ultimate.
            tracking[name + "_name"] = card?.CardTrackingName ?? "";
            tracking[name + "_level"] = card?.Level.ToString(CultureInfo.InvariantCulture) ?? "";
        }
        return tracking;
    }

    public void AddCards(int cardId, int amount, EGameLocation source, IReadOnlyDictionary<string, object>? trackingParams = null)
    {
        AddCardsAndNotify(cardId, amount, source, trackingParams);
        m_ArmoryData.Persist();
    }

    /// <summary>Saved once, whatever the pack holds.</summary>
    public void AddCardsFromPack(
        IReadOnlyDictionary<CardData, int> cards,
        EGameLocation source,
        IReadOnlyDictionary<string, object>? trackingParams = null
    )
    {
        // Doesn't go through AddCards, which would save after each card.
        foreach (var (card, amount) in cards)
            AddCardsAndNotify(card.Id, amount, source, trackingParams);
        m_ArmoryData.Persist();
    }

    public void AddBlueprints(int cardId, int amount, EGameLocation location, IReadOnlyDictionary<string, object>? trackingParams = null) =>
        m_CardStateManager.AddBlueprints(cardId, amount, location, trackingParams);

    public void AddBlueprintsFromPack(
        IReadOnlyDictionary<CardData, int> cards,
        EGameLocation source,
        IReadOnlyDictionary<string, object>? trackingParams = null
    )
    {
        // The signal is raised here and not in AddBlueprints, so blueprints from other sources
        // don't trigger it.
        foreach (var (card, amount) in cards)
        {
            AddBlueprints(card.Id, amount, source, trackingParams);
            OnBlueprintsCollected.Invoke(card.Id, amount);
        }
    }

    /// <summary>Pays for something other than a level.</summary>
    public void RemoveCards(
        CardData card,
        int cardsCost,
        EGameLocation source,
        string? subPlacement = null,
        IReadOnlyDictionary<string, object>? trackingParams = null
    )
    {
        // Doesn't compare the cost with the copies held; the count stops at 0, so the caller
        // checks first.
        GetDeck(card.CardType)?.ConsumeCards(card, cardsCost, source, subPlacement, trackingParams);
        m_ArmoryData.Persist();
    }

    public void DiscoverCard(int cardId, EGameLocation source, IReadOnlyDictionary<string, object>? trackingParams = null) =>
        m_CardStateManager.DiscoverCard(cardId, source, trackingParams);

    public void TryToSetAsUsable(CardData card) => m_CardStateManager.TryToSetAsUsable(card);

    /// <summary>Who asks has asked <see cref="CanCardBeSelected"/>.</summary>
    public void SelectCard(CardData card)
    {
        // The choice is saved before the signal, so listeners already read the new front card.
        GetDeck(card.CardType)?.SelectCard(card.Id);
        m_ArmoryData.Persist();
        OnCardSelected.Invoke(card);
    }

    /// <summary>Pays a part or all of the card's next level. Without <paramref name="shouldConsumeCoins"/> the coins are what a watched video is worth.</summary>
    public void SpendOnCardLevel(CardData card, int coins, bool shouldConsumeCoins)
    {
        // Both checks come before anything is changed, and a refused request is reported without
        // payment. An accepted one is cut to what is left of the price: 100 offered for a
        // remaining 60 pays 60, so the remainder can't fall below zero.
        if (!IsLevelUpSpendingAffordable(coins, shouldConsumeCoins))
            Log.Exception(
                new OutOfCurrencyException(
                    $"Trying to levelUp a card when can't be afforded (card id:{card.Id}, cost:{coins}, currencyOwned:{m_CurrencyManager.Coins})"
                )
            );
        else if (!IsCardUpgradeable(card))
            Log.Exception(
                new CardNotUpgradeableException(card.Id, GetNumberOfCards(card), card.RequiredCardsToLevelUp, card.IsUsable, card.IsMaxLevel)
            );
        else
            Pay(card, Math.Clamp(coins, 0, card.CurrentPrice), shouldConsumeCoins);
    }

    public void MarkCardTierFeatureAsPresented() => m_ArmoryData.MarkCardTierFeatureAsPresented();

    /// <summary>The player has seen what is new, and left the armory.</summary>
    public void OnNewCardsPresented() => m_NotPresentedCards.Clear();

    internal void CHEAT_LevelUp(CardData card)
    {
        // The copies come first because a level is refused without them. The coins are then booked
        // as a video, so the wallet stays untouched.
        AddCards(card.Id, card.RequiredCardsToLevelUp, EGameLocation.cheating);
        SpendOnCardLevel(card, card.CurrentPrice, shouldConsumeCoins: false);
    }

    private void AddCardsAndNotify(int cardId, int amount, EGameLocation source, IReadOnlyDictionary<string, object>? trackingParams)
    {
        m_ArmoryData.AddCards(cardId, amount, source, trackingParams);
        OnCardsCollected.Invoke(cardId, amount);
    }

    /// <summary>
    /// Expects an upgradeable card and coins between 0 and its current price, as SpendOnCardLevel
    /// ensures.
    /// </summary>
    private void Pay(CardData card, int coins, bool fromWallet)
    {
        // Read before SpendOnLevelUp lowers it, to tell a part payment from the final one.
        int price = card.CurrentPrice;
        var extra = EconomyTracking.GetCardUpgradeParams(card.Level + 1, coins);
        if (fromWallet)
        {
            m_CurrencyManager.RemoveCoins(coins, EGameLocation.unit_upgrade, card.CardTrackingName, extra);
            OnCoinsSpentOnCardLevelUp.Invoke(coins);
        }
        card.SpendOnLevelUp(coins, isRv: !fromWallet);
        // A part payment ends here. At a price of 100, paying 40 saves a remainder of 60 and keeps
        // the level and the copies; a later 60 goes on to the level.
        if (coins < price)
        {
            m_ArmoryData.Persist();
            return;
        }

        // Taken before IncreaseCardLevel, which moves to the next level's requirement, resets the
        // videos and may raise the tier.
        int copies = card.RequiredCardsToLevelUp,
            videos = card.RvsUsedToLevelUp,
            tier = card.Tier;
        // The first levels take coins alone.
        if (copies > 0)
        {
            // The deck can't be null here: without one the card would count 0 copies and fail the
            // upgrade check for a positive requirement.
            GetDeck(card.CardType)!.ConsumeCards(card, copies, EGameLocation.unit_upgrade, trackingParams: extra);
            OnCardsConsumed.Invoke(card.Id, copies);
        }
        card.IncreaseCardLevel();
        // Saves level and copies together, before listeners react to either the level or the tier.
        m_ArmoryData.Persist();
        OnCardLevelUp.Invoke(card);
        if (card.Tier > tier)
            OnCardTierUp.Invoke(card.Tier);
        // The card already has its new level, while copies and videos are those that the finished
        // level took. A level completed by video reports a cost of 0.
        m_ArmoryTracking.TrackCardUpgrade(
            card,
            !fromWallet,
            fromWallet ? coins : 0,
            copies,
            videos,
            m_Standing.LeagueId,
            ArmoryTracking.BuildArmoryCardsTrackingView(this)
        );
        // Reached only after a level was gained, and a card at its maximum can't gain more, so
        // later payments don't repeat the event.
        if (AllCardsAreMaxUpgraded())
            m_ArmoryTracking.TrackAllCardsMaxUpgrade();
    }

    private void NotifyCardChange(CardData card)
    {
        // The two collections empty differently: the list is cleared as a whole when the armory is
        // left, the queue is taken card by card.
        m_NotPresentedCards.Add(card);
        CardsToPresent.Enqueue(card);
        OnCardStateChanged.Invoke(card);
    }

    /// <summary>The first ultimate goes into battle by itself.</summary>
    private void SelectActiveCard(CardData card)
    {
        // Applies to ultimates only, since decks of other types can't exist without a front card.
        if (GetSelectedCard(card.CardType) is null)
            SelectCard(card);
    }
}
