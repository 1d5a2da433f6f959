using Tumbrix.Core;
using Tumbrix.Progression;

namespace Tumbrix.Armory;

/// <summary>The packs that the player has won and not opened yet. A pack leaves only when its cards are given.</summary>
public sealed class ArmoryBoosterPackController
{
    public const string PacksKey = "TBX_ABPC_boosterPacks"; // no text

    private readonly BoosterPackConfigsContainer m_Kinds;
    private readonly BoosterPackTracking m_Tracking;
    private readonly ArmoryManager m_Armory;
    private readonly TaskSignals m_Signals;
    private readonly List<CollectedBoosterPack> m_Collected = [];

    /// <summary>Also holds packs of kinds that this game doesn't know: they wait for one that does.</summary>
    private readonly List<BoosterPackData> m_Saved;

    /// <summary>Kinds that a new tier has brought, and that nobody has presented to the player yet.</summary>
    private readonly List<BoosterPackConfig> m_NewKinds = [];
    private int m_HighestCardTier;

    public ArmoryBoosterPackController(BoosterPackConfigsContainer kinds, BoosterPackTracking tracking, ArmoryManager armory, TaskSignals signals)
    {
        m_Kinds = kinds;
        m_Tracking = tracking;
        m_Armory = armory;
        m_Signals = signals;
        m_HighestCardTier = armory.HighestCardTier;
        m_Saved = [.. PersistenceUtils.LoadData<List<BoosterPackData?>>(PacksKey)?.OfType<BoosterPackData>() ?? []];
        foreach (var data in m_Saved)
        {
            if (data.TrackingParams?.GetValueOrDefault(EconomyTracking.InAppInfoKey) is { } purchase)
                data.TrackingParams[EconomyTracking.InAppInfoKey] = Json.As<InAppTrackingInfo>(purchase)!;
            if (kinds.Configs.Find(kind => kind.Id == data.ConfigID) is { } config)
                m_Collected.Add(new(config, data));
        }
        ShowBestKind();
    }

    public Signal<CollectedBoosterPack> OnBoosterPackCollected { get; } = new();

    /// <summary>How many; their cards have been given.</summary>
    public Signal<int> OnBoosterPacksOpened { get; } = new();

    /// <summary>Oldest first.</summary>
    public IReadOnlyList<CollectedBoosterPack> CollectedBoosterPacks => m_Collected;

    public int CollectedBoosterPacksAmount => m_Collected.Count;

    /// <summary>The best kind that the player's cards have reached.</summary>
    public BoosterPackConfig BestKind => m_Kinds.BestAtTier(m_Armory.HighestCardTier);

    public void GiftBoosterPack(
        BoosterPackConfig config,
        bool isPremiumPack,
        EGameLocation source,
        IReadOnlyDictionary<string, object>? extraParams = null
    )
    {
        var data = new BoosterPackData
        {
            PackId = Guid.NewGuid().ToString(),
            ConfigID = config.Id,
            Premium = isPremiumPack,
            Source = source,
            TrackingParams = extraParams?.ToDictionary(),
        };
        var pack = new CollectedBoosterPack(config, data);
        m_Saved.Add(data);
        m_Collected.Add(pack);
        Save();
        EconomyTracking.Track(source, Item.cards_pack, 1, m_Collected.Count, pack.TrackingParams);
        OnBoosterPackCollected.Invoke(pack);
    }

    /// <summary>Rolls what the newest pack holds. Nothing is given or kept: a pack that isn't given is rolled anew the next time.</summary>
    public OpenedBoosterPack OpenBoosterPack()
    {
        var pack = m_Collected[^1];
        var config = pack.BoosterPackConfig;
        int tier = m_Armory.HighestCardTier;
        var cardKinds = pack.IsPremiumPack ? config.PremiumAmountOfCardTypesRange : config.AmountOfCardTypesRange;
        var copies = Deal(m_Armory.GetUnlockedCards(), cardKinds, config.AmountOfCardsRange(tier));

        var discovered = Rng.Float() < config.BlueprintsChance ? m_Armory.GetDiscoveredCards() : [];
        if (!pack.IsPremiumPack && config.BlackList is { } blackList)
            discovered.RemoveAll(card => blackList.Cards.Contains(card.Config));
        return new(pack, copies, Deal(discovered, config.AmountOfBlueprintsTypesRange, config.AmountOfBlueprintsRange(tier)), m_Armory);
    }

    /// <summary>Gives what the pack holds, once: a pack that has left the store gives nothing.</summary>
    public void GivePackCard(OpenedBoosterPack opened)
    {
        var pack = opened.CollectedPack;
        if (!m_Collected.Remove(pack))
            return;
        m_Saved.Remove(pack.PackData);
        Save();
        m_Armory.AddCardsFromPack(opened.Cards, pack.Source, pack.TrackingParams);
        m_Armory.AddBlueprintsFromPack(opened.Blueprints, pack.Source, pack.TrackingParams);

        m_Tracking.TrackBoosterPackOpened(opened);
        EconomyTracking.Track(pack.Source, Item.cards_pack, -1, m_Collected.Count, pack.TrackingParams);
        m_Signals.Report(CounterType.OpenBoosterPack);
        OnBoosterPacksOpened.Invoke(1);
    }

    /// <summary>A card has a new level. If that is a tier which no card had before, the first pack of each kind that it brings is a gift.</summary>
    public void GiftPacksOfNewTier()
    {
        int last = m_HighestCardTier;
        m_HighestCardTier = Math.Max(last, m_Armory.HighestCardTier);
        ShowBestKind();
        foreach (var kind in m_Kinds.Configs.Where(kind => kind.MinCardTierToDrop > last && kind.MinCardTierToDrop <= m_HighestCardTier))
        {
            m_NewKinds.Add(kind);
            GiftBoosterPack(kind, kind.RewardType.IsPremiumPack, EGameLocation.cardpack_presentation);
        }
    }

    /// <summary>The kinds that this tier has brought for the first time. Asked again, it names none.</summary>
    public List<BoosterPackConfig> PresentBoosterPackUnlockedAtTier(int cardTier)
    {
        var kinds = m_NewKinds.FindAll(kind => kind.MinCardTierToDrop <= cardTier);
        m_NewKinds.RemoveAll(kinds.Contains);
        return kinds;
    }

    internal void CHEAT_GiftBoosterPacks()
    {
        foreach (var kind in m_Kinds.Configs)
            GiftBoosterPack(kind, isPremiumPack: true, EGameLocation.cheating);
    }

    /// <summary>A pack whose kind is not named yet looks like the one that will come.</summary>
    private void ShowBestKind()
    {
        foreach (var reward in Content.All<CardsPackRewardTypeDefinition>().Where(reward => reward.BoosterPack is null))
            reward.Icon = BestKind.SmallIcon;
    }

    private static Dictionary<CardData, int> Deal(List<CardData> cards, AmountRange kinds, AmountRange amounts)
    {
        Rng.Shuffle(cards);
        return cards.Take(kinds.Draw()).ToDictionary(card => card, _ => amounts.Draw());
    }

    private void Save()
    {
        PersistenceUtils.SaveData(PacksKey, m_Saved);
        Prefs.Save();
    }
}
