using Tumbrix.Core;
using Tumbrix.Meta;

namespace Tumbrix.Progression;

/// <summary>A prepared player's cards: those that his base has unlocked, or all.</summary>
public sealed class CardsShare : PlayerShare
{
    public bool HasAll;

    /// <summary>The levels of the cards that he plays with.</summary>
    public Dictionary<CardType, int> DeckLevels = [];

    /// <summary>The level of the cards that he has and leaves at home.</summary>
    public int OtherLevels = 1;

    /// <summary>How many copies of each card he has left over.</summary>
    public int SpareCopies;

    [Inject]
    private ArmoryManager m_Armory = null!;

    [Inject]
    private MetaProgress m_Progress = null!;

    public override ShareStage Stage => ShareStage.Standing;

    public override Task Give()
    {
        foreach (var card in m_Armory.Cards.Where(card => HasAll || card.UnlockCondition.WouldBeUnlockedAtDiorama(m_Progress.TotalSegmentIndex)))
        {
            m_Armory.AddBlueprints(card.Id, card.RequiredBlueprints, EGameLocation.cheating);
            m_Armory.DiscoverCard(card.Id, EGameLocation.cheating);
            m_Armory.TryToSetAsUsable(card);
            if (SpareCopies > 0)
                m_Armory.AddCards(card.Id, SpareCopies, EGameLocation.cheating);
        }
        foreach (var card in m_Armory.GetUnlockedCards())
        {
            bool isInDeck = m_Armory.IsCardSelected(card);
            while (!card.IsMaxLevel && card.Level < (isInDeck ? DeckLevels.GetValueOrDefault(card.CardType) : OtherLevels))
                m_Armory.CHEAT_LevelUp(card);
            // The next level of his deck is a matter of coins.
            if (isInDeck)
                m_Armory.AddCards(card.Id, card.RequiredCardsToLevelUp, EGameLocation.cheating);
        }
        if (m_Armory.CanPresentCardTierFeature)
            m_Armory.MarkCardTierFeatureAsPresented();
        return Task.CompletedTask;
    }
}
