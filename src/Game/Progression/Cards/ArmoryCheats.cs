/*
 * Debug actions that unlock, add and level up cards. The public methods choose the cards and the
 * target, and the private ones carry it out through the armory manager. LevelUp raises cards step
 * by step to a level, and BringBefore builds on it, adding the cards that the next level asks for.
 */
using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>Brings the cards into any state, the way the game itself would.</summary>
public sealed class ArmoryCheats(ArmoryManager armory, ArmoryData armoryData)
{
    /// <summary>
    /// Targets for BringBefore: the first three serve the blue, gold and foil cheats one by one,
    /// and CardTierMix uses all four.
    /// </summary>
    private static readonly int[] s_LastLevelsOfTiers = [24, 49, 74, 99];

    /// <summary>
    /// OfType also drops nulls, so an empty slot never reaches the levelling.
    /// </summary>
    private IEnumerable<CardData> SelectedCards => armoryData.GetSelectedCards().OfType<CardData>();

    public void UnlockAllCannons() => Unlock(CardType.Cannon);

    public void UnlockAllMobs() => Unlock(CardType.Mob);

    public void UnlockAllChampions() => Unlock(CardType.Champion);

    public void UnlockAllUltimates() => Unlock(CardType.Ultimate);

    public void UnlockRandomCardAndShowUnlockSequence()
    {
        // If no card is drawn, nothing happens.
        if (armory.Cards.Where(card => card.IsLocked).ToList().GetRandomValue() is { } card)
            armory.DiscoverCard(card.Id, EGameLocation.cheating);
    }

    public void AddRandomCannon() => AddRandom(CardType.Cannon);

    public void AddRandomMob() => AddRandom(CardType.Mob);

    public void AddRandomChampion() => AddRandom(CardType.Champion);

    public void ClearAllCards() => armoryData.CHEAT_ClearDecks();

    /// <summary>
    /// No card gets to this number; LevelUp stops at each card's own highest level.
    /// </summary>
    public void LevelUpAllCardToMaxLevel() => LevelUp(armory.Cards, int.MaxValue);

    public void LevelUpEquippedCardsToMaxLevel() => LevelUp(SelectedCards, int.MaxValue);

    public void LevelUpEquippedCardsFiveLevel()
    {
        // Goes card by card, because each has its own target: level 12 goes to 17, level 30 to 35,
        // or less where the highest level comes first.
        foreach (var card in SelectedCards)
            LevelUp([card], card.Level + 5);
    }

    /// <summary>Out of five cards, one is about to reach each tier, and one stays as it is.</summary>
    public void CardTierMix()
    {
        // Cards 0 to 3 go to 24, 49, 74 and 99, card 4 is left alone, and card 5 begins again at
        // 24. A card already beyond its target isn't lowered.
        for (int i = 0; i < armory.Cards.Count; i++)
            if (i % 5 < s_LastLevelsOfTiers.Length)
                BringBefore([armory.Cards[i]], s_LastLevelsOfTiers[i % 5]);
    }

    public void AllCardsToAlmostBlue() => BringBefore(armory.Cards, s_LastLevelsOfTiers[0]);

    public void AllCardsToAlmostGold() => BringBefore(armory.Cards, s_LastLevelsOfTiers[1]);

    public void AllCardsToAlmostFoil() => BringBefore(armory.Cards, s_LastLevelsOfTiers[2]);

    public void LevelUpLastCard() => LevelUp([armory.Cards[^1]], armory.Cards[^1].Level + 1);

    private void Unlock(CardType type)
    {
        foreach (var card in armory.GetCards(type).Where(card => card.IsLocked))
            armory.DiscoverCard(card.Id, EGameLocation.cheating);
    }

    private void AddRandom(CardType type)
    {
        if (armory.GetUnlockedCards(type).GetRandomValue() is { } card)
            armory.AddCards(card.Id, 1, EGameLocation.cheating);
    }

    private void BringBefore(IEnumerable<CardData> cards, int level)
    {
        foreach (var card in cards)
        {
            LevelUp([card], level);
            // Asked for after the levelling, so that the number is that of the level reached. The
            // card then has the cards for its next level, but the step itself is left to be taken
            // by hand.
            armory.AddCards(card.Id, card.RequiredCardsToLevelUp, EGameLocation.cheating);
        }
    }

    private void LevelUp(IEnumerable<CardData> cards, int level)
    {
        foreach (var card in cards)
        {
            // Done even when the level already suffices, so each card handed in ends up usable.
            if (!card.IsUsable)
                card.SetUsable();
            // Ends at the target or at the highest level, whichever comes first; without the
            // second condition a target of int.MaxValue would keep the loop going.
            while (card.Level < level && !card.IsMaxLevel)
                armory.CHEAT_LevelUp(card);
        }
    }
}
