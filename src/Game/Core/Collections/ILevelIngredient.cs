namespace Tumbrix.Core;

/// <summary>From which level on something may appear, and how often.</summary>
public sealed class LevelIngredientData
{
    public int UnlockLevel;
    public float Weight;
}

public interface ILevelIngredient
{
    LevelIngredientData Ingredient { get; }

    bool Enabled { get; }
}

public static class LevelIngredientExtension
{
    /// <summary>Draws one by weight among those that may appear in this level; the last one where none may.</summary>
    public static int GetIngredientIndex<T>(this IReadOnlyList<T> items, int currentLevel)
        where T : ILevelIngredient
    {
        float total = 0;
        foreach (var item in items)
            total += WeightIn(item, currentLevel);
        float left = Rng.Float(0, total);
        for (int i = 0; i < items.Count; i++)
        {
            left -= WeightIn(items[i], currentLevel);
            if (left <= 0)
                return i;
        }
        return items.Count - 1;
    }

    public static T GetIngredient<T>(this IReadOnlyList<T> items, int currentLevel)
        where T : ILevelIngredient => items[items.GetIngredientIndex(currentLevel)];

    private static float WeightIn(ILevelIngredient item, int level) =>
        item.Enabled && item.Ingredient.UnlockLevel <= level ? item.Ingredient.Weight : 0;
}
