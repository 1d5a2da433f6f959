namespace Tumbrix.Progression;

/// <summary>What the levels of one card cost. Element 0 leads from level 1 to level 2.</summary>
public sealed class CardProgressionConfig(IReadOnlyList<int> levelsCost, IReadOnlyList<int> levelsCardsCost, int requiredBlueprints)
{
    public int RequiredBlueprints => requiredBlueprints;

    public int MaxLevel => levelsCost.Count + 1;

    public int GetCost(int level) => ReadClamped(levelsCost, level - 1);

    public int GetCardsToLevelUp(int level) => ReadClamped(levelsCardsCost, level - 1);

    private static int ReadClamped(IReadOnlyList<int> list, int index)
    {
        if (list.Count == 0) { Log.Error("Trying to get a value from an empty list"); return 0; }
        if (index < 0 || index >= list.Count) Log.Error($"Invalid index {index} for definition list");
        return list[Math.Clamp(index, 0, list.Count - 1)];
    }
}
