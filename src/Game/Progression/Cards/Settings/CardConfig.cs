using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>One card as the designer made it: a cannon, a mob, a champion or an ultimate.</summary>
public sealed class CardConfig : UniqueConfig
{
    public CardType CardType = CardType.None;

    public CardVisualConfig VisualConfig = new();

    /// <summary>Its own code in the economy's reports.</summary>
    public Item CardTrackingItemType;

    /// <summary>The Id of what the card stands for in battle.</summary>
    public int ReferenceId;
    public UnlockCondition UnlockCondition;

    /// <summary>The card is not shown before it is usable.</summary>
    public bool IsHiddenByDefault;

    /// <summary>None before <see cref="InitConfig"/>.</summary>
    [Newtonsoft.Json.JsonIgnore]
    public CardProgressionConfig CardProgressionConfig { get; private set; } = new([], [0], 0);

    /// <summary>Called once with the card's line of the economy table. The table decides which part of the base unlocks the card, whatever the card itself says.</summary>
    public void InitConfig(IReadOnlyList<int> levelCosts, IReadOnlyList<int> levelsCardsCost, int unlockLevel, int blueprints)
    {
        if (UnlockCondition.ConditionType == UnlockConditionType.UnlockDioramaSection)
            UnlockCondition.Value = unlockLevel;
        CardProgressionConfig = new(levelCosts, levelsCardsCost, blueprints);
    }

    public override IEnumerable<string> Validate()
    {
        foreach (string problem in base.Validate())
            yield return problem;
        if (CardType == CardType.None)
            yield return "has no CardType";
        else if (!Content.All<UniqueConfigCardReferenced>().Any(config => config.RelatedCardType == CardType && config.Id == ReferenceId))
            yield return $"there is no {CardType} with the Id {ReferenceId}";
        if (CardTrackingItemType == Item.NotSet)
            yield return "has no CardTrackingItemType";
        if (VisualConfig.TrackingName.Length == 0)
            yield return "has no TrackingName";
        foreach (string key in new[] { VisualConfig.NameKey, VisualConfig.DescriptionKey })
            if (!Localization.KeyExist(key))
                yield return $"there is no text '{key}'";
    }
}
