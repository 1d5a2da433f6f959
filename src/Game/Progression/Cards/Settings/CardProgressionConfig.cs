using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>What the levels of one card cost. Element 0 leads from level 1 to level 2.</summary>
public sealed class CardProgressionConfig(IReadOnlyList<int> levelsCost, IReadOnlyList<int> levelsCardsCost, int requiredBlueprints)
{
    public int RequiredBlueprints => requiredBlueprints;

    public int MaxLevel => levelsCost.Count + 1;

    public int GetCost(int level) => levelsCost.GetClampedValue(StepFrom(level));

    public int GetCardsToLevelUp(int level) => levelsCardsCost.GetClampedValue(StepFrom(level));

    /// <summary>No step leads on from the last level, so a card that has reached it keeps the numbers of the step before.</summary>
    private int StepFrom(int level) => level == MaxLevel && level > 1 ? level - 2 : level - 1;
}
