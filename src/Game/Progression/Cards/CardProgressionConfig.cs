using Tumbrix.Core;

namespace Tumbrix.Progression;

/// <summary>What the levels of one card cost. Element 0 leads from level 1 to level 2.</summary>
public sealed class CardProgressionConfig(IReadOnlyList<int> levelsCost, IReadOnlyList<int> levelsCardsCost, int requiredBlueprints)
{
    public int RequiredBlueprints => requiredBlueprints;

    public int MaxLevel => levelsCost.Count + 1;

    public int GetCost(int level) => levelsCost.GetClampedValue(level - 1);

    public int GetCardsToLevelUp(int level) => levelsCardsCost.GetClampedValue(level - 1);
}
