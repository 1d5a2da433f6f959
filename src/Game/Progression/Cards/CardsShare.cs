using Tumbrix.DevTools;
using Tumbrix.Meta;

namespace Tumbrix.Progression;

/// <summary>A prepared player's cards: those that his base has unlocked, or all.</summary>
public sealed class CardsShare : PlayerShare
{
    public bool HasAll;

    /// <summary>Of the cards that he plays with.</summary>
    public Dictionary<CardType, int> DeckLevels = [];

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
        }
        foreach (var (type, level) in DeckLevels)
            while (m_Armory.GetSelectedCard(type) is { IsMaxLevel: false } card && card.Level < level)
                m_Armory.CHEAT_LevelUp(card);
        if (m_Armory.CanPresentCardTierFeature)
            m_Armory.MarkCardTierFeatureAsPresented();
        return Task.CompletedTask;
    }
}
