namespace Tumbrix.Progression;

/// <summary>Everything that a designer says about the armory.</summary>
public sealed class ArmorySettings : Asset
{
    public ArmoryCardsConfig CardsConfig = null!;
    public CardsEconomyConfig CardsEconomy = null!;
    public CardTierProgressionProfile TierProfile = null!;

    /// <summary>Given for each new level of a card: as many as the level's number.</summary>
    public RewardTypeDefinition? LevelUpCardRewardType;

    /// <summary>How much more a mission asks for, by the highest tier among the player's cards.</summary>
    public List<int> MissionTargetOverrider = [1];

    public int GetCardMissionModifier(int highestCardTier) =>
        MissionTargetOverrider[Math.Clamp(highestCardTier, 0, MissionTargetOverrider.Count - 1)];

    public override IEnumerable<string> Validate()
    {
        if (CardsConfig is null || CardsEconomy is null || TierProfile is null)
        {
            yield return "names no cards, economy or tiers";
            yield break;
        }
        if (MissionTargetOverrider.Count == 0)
            yield return "MissionTargetOverrider is empty";
        foreach (var table in CardsEconomy.Configs)
        {
            CardsEconomy.LoadConfig(table.Id);
            foreach (var card in CardsConfig.Configs.Where(card => !CardsEconomy.Has(card.Id)))
                yield return $"{table.Config} has no line for {card.Id}, {card}";
            foreach (var type in new[] { CardType.Cannon, CardType.Mob, CardType.Champion })
                if (
                    !CardsConfig
                        .Of(type)
                        .Any(card =>
                            card.UnlockCondition.ConditionType == UnlockConditionType.UnlockDioramaSection
                            && CardsEconomy.GetUnlockLevel(card.Id) == 0
                        )
                )
                    yield return $"{table.Config}: a new player needs a {type}";
        }
    }
}
