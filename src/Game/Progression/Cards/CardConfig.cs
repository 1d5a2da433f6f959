namespace Tumbrix.Progression;

/// <summary>One card as the designer made it: a cannon, a mob, a champion or an ultimate.</summary>
public sealed class CardConfig : UniqueConfig
{
    public CardType CardType = CardType.None;
    /// <summary>The Id of what the card stands for in battle.</summary>
    public int ReferenceId;
    public Sprite? Art;
    public UnlockCondition UnlockCondition;
    /// <summary>Not shown before it is usable.</summary>
    public bool IsHiddenByDefault;

    /// <summary>None before <see cref="InitConfig"/>.</summary>
    [Newtonsoft.Json.JsonIgnore]
    public CardProgressionConfig CardProgressionConfig { get; private set; } = new([], [0], 0);

    /// <summary>Called once with the card's line of the economy table. The table decides which part of the base unlocks the card, whatever the card itself says.</summary>
    public void InitConfig(IReadOnlyList<int> levelCosts, IReadOnlyList<int> levelsCardsCost, int unlockLevel, int blueprints)
    {
        if (UnlockCondition.ConditionType == UnlockConditionType.UnlockDioramaSection) UnlockCondition.Value = unlockLevel;
        CardProgressionConfig = new(levelCosts, levelsCardsCost, blueprints);
    }
}
