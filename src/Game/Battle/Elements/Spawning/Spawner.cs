/*
 * Holds a weighted list of prefabs and draws one entry from it per call. SpawnablesControllerBase
 * asks it for a spawn point and creates the drawn prefab below that point; a null answer leaves
 * the point empty.
 */
namespace Tumbrix.Battle;

/// <summary>What may appear at a spawn point, and how often.</summary>
public sealed class Spawner : Asset
{
    public List<Spawnable> SpawnablesList = [];

    /// <summary>For trying gun towers: where the list has one, nothing else is drawn.</summary>
    public bool SpawnRangedOnly;

    public Spawnable? GetRandomElement()
    {
        if (SpawnRangedOnly && SpawnablesList.Find(spawnable => spawnable.Prefab.Sample is RangedTowerConquerable) is { } tower)
            return tower;
        if (SpawnablesList.Count == 0)
        {
            Log.Error("Spawnable list is empty!");
            return null;
        }
        // Each entry owns a stretch of the sum as long as its weight. With weights 1 and 3, a draw
        // of 2.5 leaves 1.5, then -1.5, so the second is taken.
        float draw = Rng.Float(0, SpawnablesList.Sum(spawnable => spawnable.Weight));
        foreach (var spawnable in SpawnablesList)
        {
            draw -= spawnable.Weight;
            if (draw <= 0)
                return spawnable;
        }
        Log.Error("Failed to spawn object!");
        return null;
    }

    public override IEnumerable<string> Validate()
    {
        if (SpawnablesList.Count == 0 || SpawnablesList.Exists(spawnable => spawnable.Weight <= 0 || spawnable.Prefab is null))
            yield return "needs entries, each with a Prefab and a Weight above 0";
    }
}

public sealed class Spawnable
{
    public int Weight = 1;
    public Template<SpawnableBase> Prefab = null!;
}
