using Tumbrix.Armory;
using Tumbrix.Battle;
using Tumbrix.Meta;
using Tumbrix.Progression;

namespace Tumbrix.Bench.Play;

/// <summary>
/// Gives the player the base, the packs and the power-ups that somebody has at his level who plays ten levels a day and buys nothing.
/// His cards rise by the copies that he has won, and no faster than such a player's coins allow. He has no win streak, so every third level is a special one.
/// </summary>
public sealed class RegularPlayer(
    ArmoryManager armory,
    ArmoryBoosterPackController packs,
    PlayerDiorama diorama,
    IDioramaConfigProvider dioramas,
    PowerUpsManager powerUps
)
{
    private const int SegmentsOfABase = 5,
        LevelsWithOneDeck = 4,
        LevelsForAPowerUp = 5;

    /// <summary>Events and gifts bring five packs a day, beside those of the storm's bar.</summary>
    private const int LevelsForAPack = 2;

    /// <summary>From this level on he has the free cards of prelude and season.</summary>
    private const int EventCardsFrom = 50;
    private static readonly Curve s_Segments = Curve.Lines((0, 0), (25, 30), (95, 59));
    private static readonly Curve s_AffordableLevels = Curve.Lines((0, 1), (20, 9), (130, 24), (590, 60));

    private readonly HashSet<CardData> m_Upgraded = [];
    private int m_LevelsLived;

    public int OpenedPacks { get; private set; }

    /// <summary>Each number of a deck changes to other cards now and then; 1 keeps the first ones. Answers what he fights with.</summary>
    public string Prepare(int level, int deck, int upgrades = 0)
    {
        int index = (int)s_Segments.At(level) / SegmentsOfABase;
        if (index > diorama.DioramaIndex)
            diorama.SetIndex(index, dioramas.GetDioramaConfiguration(index));

        if (level % LevelsForAPowerUp == LevelsForAPowerUp - 1)
            AddPowerUp(deck + level / LevelsForAPowerUp);

        // Who begins at a late level has had the packs of all levels before it.
        for (; m_LevelsLived <= level; m_LevelsLived++)
            GrowCards(m_LevelsLived);

        var choice = new Random(deck * 1000 + level / LevelsWithOneDeck);
        var chosen = new List<string>();
        foreach (var kind in armory.GetUnlockedCards().GroupBy(card => card.CardType))
        {
            // Ultimates take turns, so that the few levels that have one see all of them.
            int turn = kind.Key == CardType.Ultimate ? deck + level / LevelsWithOneDeck : choice.Next(kind.Count());
            var card = kind.ElementAt(deck == 1 ? 0 : turn % kind.Count());
            armory.SelectCard(card);
            if (upgrades > 0 && m_Upgraded.Add(card))
                card.OverrideLevel(card.Level + upgrades);
            chosen.Add($"{card.Config.Name} {card.Level}");
        }
        return string.Join(", ", chosen);
    }

    /// <summary>Unless he owns one.</summary>
    public void LendPowerUp(int turn)
    {
        if (powerUps.PowerUps.All(powerUp => powerUps.GetPowerUpAmount(powerUp.Type) == 0))
            AddPowerUp(turn);
    }

    private void AddPowerUp(int turn) => powerUps.AddPowerUp(powerUps.PowerUps[turn % powerUps.PowerUps.Count].Type, 1, EGameLocation.cheating);

    private void GrowCards(int level)
    {
        foreach (var card in armory.Cards.Where(card => Has(card, level)))
            card.SetUsable();
        if (level % LevelsForAPack == LevelsForAPack - 1)
            packs.GiftBoosterPack(packs.BestKind, isPremiumPack: false, EGameLocation.cheating);
        for (; packs.CollectedBoosterPacksAmount > 0; OpenedPacks++)
            packs.GivePackCard(packs.OpenBoosterPack());
        foreach (var card in armory.Cards)
            while (card.Level < (int)s_AffordableLevels.At(level) && armory.IsCardUpgradeable(card))
                armory.SpendOnCardLevel(card, card.CurrentPrice, shouldConsumeCoins: false);
    }

    /// <summary>With his first ultimate he is lent the others.</summary>
    private bool Has(CardData card, int level) =>
        card.UnlockCondition.WouldBeUnlockedAtDiorama((int)s_Segments.At(level))
        || card.CardType == CardType.Ultimate && armory.GetUnlockedCards(CardType.Ultimate).Count > 0
        || level >= EventCardsFrom
            && card.UnlockCondition.ConditionType is UnlockConditionType.PreludeSeasonChapter or UnlockConditionType.SeasonFree;
}
